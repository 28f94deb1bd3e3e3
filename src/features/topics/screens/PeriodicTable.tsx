import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { LoadingCover } from '@/components/feedback/LoadingCover';
import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { configService } from '@/config/configService';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import type { MAIN_ROUTES } from '@/hub/names';
import { RemotePage } from '@/platform/pages/RemotePage';
import { getWebOrigin } from '@/platform/pages/webAddress';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.PeriodicTablePage]: { Title: string };
  }
}

export const getPeriodicTableOptions = (input: HeaderInput<typeof MAIN_ROUTES.PeriodicTablePage>) =>
  createHeaderOptions(input, { title: input.route.params.Title, hasShadow: true });

/** The web page with the periodic table of crude grades. */
function Table(_props: object) {
  const marginTop = useHeaderHeight({ isHeader: true });
  const [isLoading, setIsLoading] = useState(true);
  const uri = configService.get('periodic_table_of_oil');
  if (!getWebOrigin(uri)) return null;

  return (
    <KeyboardAvoidingView iosOffset={0} style={[styles.fill, { marginTop }]}>
      <RemotePage
        onError={() => setIsLoading(false)}
        onLoadEnd={() => setIsLoading(false)}
        onLoadStart={() => setIsLoading(true)}
        testID="periodic-table"
        title="Periodic table"
        uri={uri}
      />
      <LoadingCover isLoading={isLoading} />
    </KeyboardAvoidingView>
  );
}

export const PeriodicTable = SafeAreaViewHOC(Table);

const styles = StyleSheet.create({ fill: { flex: 1 } });
