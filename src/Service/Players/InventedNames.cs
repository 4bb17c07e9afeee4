using System.Collections.Immutable;

namespace Kerbline.Service.Players;

/// <summary>First names by country. Add at the end: a practice partner keeps his number.</summary>
internal static class InventedNames
{
    public static ImmutableArray<(string Country, ImmutableArray<string> Names)> All { get; } =
    [
        ("AT", ["Lukas", "Anna", "Felix", "Lena", "Jakob", "Marie", "Paul", "Laura", "Simon", "Eva", "Tobi", "Nina", "Max", "Sarah", "Flo"]),
        ("BR", ["Joao", "Beatriz", "Pedro", "Larissa", "Rafael", "Camila", "Bruno", "Leticia", "Thiago", "Bia", "Caio", "Duda", "Igor", "Nanda", "Leo"]),
        ("CA", ["Liam", "Chloe", "Owen", "Zoe", "Ethan", "Maya", "Logan", "Hazel", "Wyatt", "Ivy", "Reid", "Paige", "Cole", "Brooke", "Tate"]),
        ("CH", ["Reto", "Seraina", "Urs", "Livia", "Beat", "Corina", "Nico", "Flavia", "Gian", "Ladina", "Marco", "Aline", "Jan", "Selina", "Andri"]),
        ("CN", ["Wei", "Fang", "Jun", "Mei", "Lei", "Xin", "Hao", "Yan", "Bo", "Ling", "Tao", "Jing", "Ming", "Lan", "Peng"]),
        ("CZ", ["Jakub", "Tereza", "Ondra", "Klara", "Vojta", "Eliska", "Honza", "Adela", "Matej", "Lucka", "Standa", "Bara", "Filip", "Verca", "Radek"]),
        ("DE", ["Jonas", "Mia", "Finn", "Hannah", "Ben", "Clara", "Emil", "Frieda", "Moritz", "Greta", "Till", "Jule", "Lasse", "Wiebke", "Kalle"]),
        ("ES", ["Pablo", "Lucia", "Hugo", "Carmen", "Diego", "Alba", "Javi", "Noa", "Sergio", "Irene", "Dani", "Marta", "Nacho", "Rocio", "Quique"]),
        ("FI", ["Eero", "Aino", "Mikko", "Venla", "Ville", "Helmi", "Onni", "Siiri", "Juho", "Kerttu", "Antti", "Pihla", "Samu", "Iida", "Pekka"]),
        ("FR", ["Louis", "Emma", "Jules", "Manon", "Hugo", "Ines", "Theo", "Camille", "Remi", "Lola", "Bastien", "Elise", "Malo", "Oceane", "Yann"]),
        ("GB", ["Oliver", "Poppy", "Harry", "Freya", "Alfie", "Daisy", "Rory", "Isla", "Toby", "Niamh", "Gareth", "Bronwen", "Callum", "Elsie", "Nigel"]),
        ("IN", ["Arjun", "Priya", "Rohan", "Ananya", "Vikram", "Kavya", "Aditya", "Isha", "Karan", "Meera", "Nikhil", "Diya", "Sanjay", "Tara", "Dev"]),
        ("IT", ["Luca", "Chiara", "Matteo", "Giulia", "Marco", "Sofia", "Andrea", "Elisa", "Davide", "Martina", "Enzo", "Serena", "Nino", "Paola", "Tommaso"]),
        ("JP", ["Haruto", "Yui", "Sota", "Sakura", "Ren", "Hina", "Daiki", "Aoi", "Kenta", "Mio", "Takumi", "Rin", "Yuto", "Nana", "Shun"]),
        ("NL", ["Daan", "Sanne", "Sem", "Lotte", "Bram", "Fleur", "Thijs", "Roos", "Joris", "Anouk", "Koen", "Maud", "Pim", "Jip", "Sjoerd"]),
        ("NO", ["Magnus", "Ingrid", "Sindre", "Solveig", "Eirik", "Astrid", "Henrik", "Sunniva", "Lars", "Tuva", "Odd", "Liv", "Sverre", "Marte", "Knut"]),
        ("PL", ["Kuba", "Zosia", "Antek", "Maja", "Staszek", "Hania", "Bartek", "Ola", "Tomek", "Kasia", "Wojtek", "Gosia", "Michal", "Basia", "Krzys"]),
        ("SE", ["Erik", "Alva", "Nils", "Ebba", "Axel", "Saga", "Gustav", "Elsa", "Viktor", "Tyra", "Sixten", "Moa", "Olle", "Linnea", "Bosse"]),
        ("TR", ["Emre", "Elif", "Mert", "Zeynep", "Can", "Defne", "Kerem", "Ece", "Burak", "Selin", "Ozan", "Derya", "Tolga", "Nehir", "Cem"]),
        ("US", ["Mason", "Ava", "Jack", "Ruby", "Caleb", "Stella", "Wes", "June", "Cody", "Willa", "Hank", "Dolly", "Travis", "Marge", "Duke"]),
    ];
}
