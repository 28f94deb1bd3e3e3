export const SUPPORTED_DATA_TYPES: readonly string[] = ['Upstream'];

/** The table whose rows the grid lists, by the name of the data set. */
export const DATA_TYPES_CONFIGURATION: { Upstream: Record<string, string> } = {
  Upstream: {
    'Land Lease': 'Lease',
    'Land Lease Sale': 'Lease Sale',
    'Land Unit': 'Unit',
    Well: 'Well',
    'Well Permit': 'Permit',
    'Rig Activity': 'Rig Activity',
    'Acreage Analysis': 'Acreage Analysis',
    'Surface Ownership': 'Surface Ownership',
    'Renewable Resource': 'Renewable Resource',
    'Renewable Ordinance': 'Renewable Ordinance',
    Demographic: 'Renewable Demographic',
    'Renewable Demographic': 'Renewable Demographic',
  },
};

/** The tables whose rows the summary counts, by the name of the data set. */
export const COUNT_TABLES_CONFIG: Record<string, readonly string[]> = {
  'Land Lease': [
    'Lease',
    'Lease Participant',
    'Lease Location',
    'Lease Rights',
    'Lease Event',
    'Lease Document',
  ],
  'Land Lease Sale': ['Lease Sale', 'Lease Sale Location'],
  'Land Unit': ['Unit', 'Unit Participant', 'Unit Location', 'Unit Tract'],
  'Acreage Analysis': ['Acreage Analysis'],
  'Surface Ownership': ['Surface Ownership'],
  Permit: ['Permit'],
  'Well Permit': ['Permit'],
  'Rig Activity': ['Rig Activity', 'Rig Daily Snapshot'],
  Well: [
    'Well',
    'Directional Survey',
    'Formation Top',
    'Treatment',
    'Production And Emission Monthly',
  ],
  'Renewable Resource': ['Renewable Resource'],
  'Renewable Ordinance': ['Renewable Ordinance'],
  Demographic: ['Renewable Demographic'],
};
