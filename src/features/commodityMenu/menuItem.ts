/** An entry of the commodity menus, as the rules read it that find where it leads. */
export type MenuItem = {
  readonly Title: string;
  readonly Url?: string;
  readonly Parent?: MenuItem;
  readonly code: string;
  /** Without it the entry shows a lock and leads nowhere. */
  readonly IsAuthorized: boolean;
  readonly MenuServiceLine?: string;
  readonly ServiceLine?: string;
  readonly Topic?: string;
  readonly KeySector?: string;
  readonly Commodity?: string;
  readonly DashboardName?: string;
  isLeaf(): boolean;
};
