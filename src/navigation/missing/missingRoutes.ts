import type { MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';

/** What callers hand to the screens that the app lacks. A screen that comes takes its lines along. */
declare module '@/hub/routes' {
  interface RouteParams {
    // Dashboards
    [MAIN_ROUTES.PowerBIPage]: {
      dashboardName: string;
      Title: string;
      bookmarkName: string;
      url?: string;
    };
    [MAIN_ROUTES.QuicksightPage]: {
      serviceLine: string;
      topic: string;
      Title: string;
      bookmarkName: string;
      url?: string;
    };

    // Analytics and research
    [MENU_ROUTES.AnalyticsResearch]:
      | { serviceLine?: string; title?: string; commodity?: string[]; geography?: string[] }
      | undefined;

    // Client events
    [MENU_ROUTES.ClientEvents]: {
      serviceLine: string;
      sector?: string;
      from?: string;
      title?: string;
    };
  }
}
