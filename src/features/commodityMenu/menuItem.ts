/** The members of a menu entry that the rules use to find its screen. */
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
