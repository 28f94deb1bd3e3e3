/**
 * Build numbers: below the minimum the app refuses to run, below the newest it offers an update.
 */
export type VersionsInfo = {
  ios_min: number;
  ios: number;
  android_min: number;
  android: number;
};

export type SupportInfo = {
  email: string;
  feedback_email: string;
  /** Telephone numbers by region, in the order in which they are shown. */
  phone: Record<string, string>;
  hours: string;
};

export type RemoteSettings = {
  /** From this size on, in MB, a report is not loaded into memory. */
  report_size_threshold_in_MB: number;
  user_checkout_period_in_min: number;
  user_failed_login_count: number;
  workspace_max_name_length: number;
  workspace_max_tab_instances: number;
  workspace_max_widget_instances: number;
  workspace_save_delay: number;
  /** How long the workspace widgets' answers stay fresh, in milliseconds. */
  workspace_query_stale_time: number;
};
