// The kinds of handlers of the outside layer. Those of providers and of the platform manager:
public delegate void AdAction();

public delegate void AdActionInt(int value);

public delegate void AdActionString(string value);

public delegate void AdActionStrings(string[] value);

public delegate void AdActionDoubleString(string value1, string value2);

public delegate void AdActionTripleString(string value1, string value2, string value3);

public delegate void AdAction<T>(T t);

public delegate void AdAction<T, K>(T t, K k);

// Those of the front door:
public delegate void PMAction();

public delegate void PMActionInt(int value);

public delegate void PMActionString(string value);

public delegate void PMActionStrings(string[] value);

public delegate void PMAction<T>(T t);

public delegate void PMAction<T, K>(T t, K k);

public delegate void PMAction<T, K, L, M>(T t, K k, L l, M m);
