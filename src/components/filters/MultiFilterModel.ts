export type FilterChoice = { Name: string };

/** Whether each choice is ticked, in the order of the choices. */
export type ActiveFilterMap = ReadonlyMap<string, boolean>;

/** A flat list of checkboxes, in which "all ticked" and "none ticked" mean the same. */
export class MultiFilterModel {
  constructor(readonly allFilters: readonly FilterChoice[]) {}

  toActiveFilterMap(active: readonly string[]): ActiveFilterMap {
    const isActive = (name: string) => active.length === 0 || active.includes(name);
    return new Map(this.allFilters.map(({ Name }) => [Name, isActive(Name)]));
  }

  fromActiveFilterMap(map: ActiveFilterMap): string[] {
    const active = [...map.keys()].filter((name) => map.get(name));
    return active.length === map.size ? [] : active;
  }
}
