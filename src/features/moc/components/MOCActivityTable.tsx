import { useSelector } from 'react-redux';

import { AGGridWebView, type AGGridWebViewProps } from '@/components/grid/AGGridWebView';
import { getPreferences } from '@/store/user/getPreferences';
import { getUserOffset, getZoneName } from '@/utils/zoneOffsets';

import type { MOCActivityRow } from '../activity';
import { readUpdateTime } from '../days';

type MOCActivityTableProps = Omit<AGGridWebViewProps, 'data' | 'sourceFile'> & {
  orders: readonly MOCActivityRow[];
};

/** The orders of one day as a table, with the times that the user's clocks showed on that day. */
export function MOCActivityTable({ orders, ...table }: MOCActivityTableProps) {
  const preferences = useSelector(getPreferences);
  const [first] = orders;
  const time = first && readUpdateTime(first.UpdateTime);
  const offset = getUserOffset(preferences, time);

  return (
    <AGGridWebView
      {...table}
      // The page keeps the offset with which it was started.
      key={offset}
      additionalNativeGridParams={{
        userUTCOffset: offset / 60,
        userTimeZone: getZoneName(preferences, time),
      }}
      data={orders}
      sourceFile="market-activity-grid"
    />
  );
}
