/** One data set as the discovery service lists it. */
export type EndpointInformation = {
  /** Ends in "EU" or "US" when the set is published for each region. */
  id: string;
  graphQlEndpoint: string;
  name: string;
  description?: string;
  dataType: string;
};

export type UpstreamDataType = { id: string; name: string };

export type UpstreamDataSet = {
  /** Without its region, unless another data set has the same name. */
  id: string;
  entryPoint: string;
  /** As it is shown, with its region if another data set has the same name. */
  name: string;
  /** As the service calls it; it tells which tables the data set has. */
  kind: string;
  description?: string;
  dataTypeName: string;
};

export type UpstreamSavedQuery = {
  id?: string;
  name: string;
  /** JSON text, whose `dataType` is the id of a data set. */
  filter?: string;
};

/** The user's choice. */
export type UpstreamQueryData = {
  dataType?: UpstreamDataType;
  dataSet?: UpstreamDataSet;
  savedQuery?: UpstreamSavedQuery;
};

/** A column that can be requested. Only those with a label are shown. */
export type SchemaField = {
  name: string;
  label?: string;
  /** Its table. */
  subcategory?: string;
};

export type DataRow = Record<string, unknown>;

export type UpstreamGridField = { name: string; value: string; key: string };

export type UpstreamGridRow = {
  /** The first column, with the values of the next four as its `subValue`. */
  defaultItem: UpstreamGridField & { subValue: string };
  data: UpstreamGridField[];
};

export type UpstreamCount = { name: string; count: number };
