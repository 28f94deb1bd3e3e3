import { StyleSheet } from 'react-native';

import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { WebPage } from '@/components/screen/WebPage';
import { configService } from '@/config/configService';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import type { MAIN_ROUTES } from '@/hub/names';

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

  return (
    <KeyboardAvoidingView iosOffset={0} style={[styles.fill, { marginTop }]}>
      <WebPage
        testID="periodic-table"
        title="Periodic table"
        uri={configService.get('periodic_table_of_oil')}
      />
    </KeyboardAvoidingView>
  );
}

export const PeriodicTable = SafeAreaViewHOC(Table);

const styles = StyleSheet.create({ fill: { flex: 1 } });
