namespace VirovovIror.Tutorial;

/// <summary>The vehicle has come here.</summary>
public class SetTriggerOnTriggerEnter : SetTrigger;
