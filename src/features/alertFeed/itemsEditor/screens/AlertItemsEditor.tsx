import { useCallback, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';

import { HeaderLinkButton } from '@/components/buttons/HeaderLinkButton';
import { FetchView } from '@/components/feedback/FetchView';
import { Switcher } from '@/components/inputs/Switcher';
import { FlatList } from '@/components/lists/FlatList';
import { CheckboxScreenHeader } from '@/components/screen/CheckboxScreenHeader';
import { setSearchText } from '@/features/search/actions';
import type { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import {
  type AlertItemRecord,
  type AlertItemsType,
  getCode,
  loadAlertItems,
  type SelectionEntry,
  toEntries,
  toggleEntry,
} from '../alertItems';
import { AlertItemsEditorRow } from './AlertItemsEditorRow';
import { AlertItemsSearch } from './AlertItemsSearch';

type AlertItemsEditorParams = {
  type?: AlertItemsType;
  /** The codes of prices, or the names of reports. */
  items?: readonly string[];
  manageAlert?: boolean;
  onCancel?: (items: readonly string[]) => void;
  onSelectionComplete?: (items: string[]) => void;
};

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.AlertItemsEditor]: AlertItemsEditorParams | undefined;
  }
}

const noItems: readonly string[] = [];

const tabs = [
  { key: 'selected', label: 'Selected' },
  { key: 'search', label: 'Search' },
];

const getSelected = (entries: readonly SelectionEntry[]) =>
  entries.filter(({ selected }) => selected).map(({ code }) => code);

/** Picks the prices or the reports of an alert. */
export function AlertItemsEditor({
  route,
  navigation,
}: ScreenProps<typeof MAIN_ROUTES.AlertItemsEditor>) {
  const {
    type = 'prices',
    items = noItems,
    manageAlert,
    onCancel,
    onSelectionComplete,
  } = route.params ?? {};
  const dispatch = useDispatch();
  const [entries, setEntries] = useState<SelectionEntry[]>([]);
  const [tab, setTab] = useState('selected');
  const selected = getSelected(entries);
  // A new function would start a new load.
  const load = useCallback(() => loadAlertItems(type, items), [type, items]);

  useEffect(() => {
    dispatch(setSearchText(''));
  }, [dispatch]);

  useLayoutEffect(() => {
    const codes = getSelected(entries);
    const cancel = () => {
      onCancel?.(items);
      navigation.goBack();
    };
    const finish = () => {
      navigation.goBack();
      onSelectionComplete?.(codes);
    };
    navigation.setOptions({
      title: t(manageAlert ? 'alertsEditor.manageTitle' : 'alertsEditor.createTitle'),
      headerLeft: () => (
        <HeaderLinkButton label={t('common.cancel')} onPress={cancel} testId="cancel" />
      ),
      headerRight: () => (
        <HeaderLinkButton
          disabled={codes.length === 0}
          label={t('common.done')}
          onPress={finish}
          testId="done"
        />
      ),
    });
  }, [navigation, entries, items, manageAlert, onCancel, onSelectionComplete]);

  const toggle = (record: AlertItemRecord) => {
    const changed = toggleEntry(entries, record);
    const message = t(`alertsEditor.noSelectionMessage.${type}`);
    if (getSelected(changed).length > 0) setEntries(changed);
    else NavigationService.getNotificationManager()?.show({ message });
  };

  const renderRow = ({ item }: { item: AlertItemRecord }) => (
    <AlertItemsEditorRow
      isSelected={selected.includes(getCode(item))}
      item={item}
      onItemToggle={toggle}
    />
  );

  const renderContent = () => (
    <>
      <CheckboxScreenHeader
        selectedCount={selected.length}
        subTitle={t(`alertsEditor.headerSubTitle.${type}`)}
        title={t(`alertsEditor.headerTitle.${type}`)}
      />
      <Switcher
        activeItemKey={tab}
        items={tabs}
        labelStyle={styles.label}
        onActiveItemChange={({ key }) => setTab(key)}
        style={styles.switcher}
      />
      <View style={styles.fill}>
        {tab === 'search' ? (
          <AlertItemsSearch renderItem={renderRow} type={type} />
        ) : (
          <FlatList
            contentContainerStyle={styles.list}
            data={entries}
            keyField="code"
            renderItem={({ item }) => renderRow({ item: item.record })}
          />
        )}
      </View>
    </>
  );

  return (
    <FetchView
      onDataLoaded={(records) => setEntries(toEntries(records))}
      onLoad={load}
      renderContent={renderContent}
      style={styles.fill}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, overflow: 'hidden' },
  switcher: { alignSelf: 'center', marginTop: 2 * metrics.gridStep },
  label: { fontSize: 14 },
  list: { padding: 2 * metrics.gridStep },
});
