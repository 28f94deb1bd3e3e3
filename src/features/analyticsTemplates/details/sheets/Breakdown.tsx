import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { FlatList, type ListRow } from '@/components/lists/FlatList';
import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { useAppColors } from '@/hooks/useAppColors';
import { useBackButton } from '@/hooks/useBackButton';
import { metrics } from '@/theme/metrics';

import { type ValueRow, writeValue } from '../valueRows';
import { DetailLine } from './DetailLine';

type BreakdownProps = {
  /** The line whose parts are listed. */
  row: ValueRow;
  dataType: string;
  subTitle?: string;
  /** Its page is the one in the middle. */
  isActive: boolean;
  onBack: () => void;
};

/** The parts of a sum, each of which may have parts of its own. */
export function Breakdown({ row, dataType, subTitle, isActive, onBack }: BreakdownProps) {
  const colors = useAppColors();
  const { bottom } = useSafeAreaInsets();
  const [opened, setOpened] = useState<ValueRow>();
  useBackButton(onBack, isActive && !opened);

  if (opened)
    return (
      <Breakdown
        dataType={dataType}
        isActive={isActive}
        onBack={() => setOpened(undefined)}
        row={opened}
      />
    );

  const renderRow = ({ item: part }: ListRow<ValueRow>) => (
    <DetailLine
      label={part.date}
      onPress={part.hasSubTotal ? () => setOpened(part) : undefined}
      style={part.isTotal && { backgroundColor: colors.greyMercury }}
      value={writeValue(part.value, dataType)}
    />
  );

  return (
    <View style={styles.fill}>
      <View style={styles.bar}>
        <Icon
          accessibilityLabel="back"
          color={colors.fadeText}
          containerStyle={styles.back}
          name="Tavrin/arrow2"
          onPress={onBack}
          size={ARROW_SIZE}
          testId="sub-total-button"
        />
        <View style={styles.titles}>
          <Text brandColor="headText" isHeaderView style={styles.title}>
            {row.date}
          </Text>
          {subTitle !== undefined && <Text brandColor="label">{subTitle}</Text>}
        </View>
      </View>
      <FlatList
        aria-label={row.date}
        contentContainerStyle={{ paddingBottom: bottom }}
        data={row.subTotalData}
        keyField="date"
        renderItem={renderRow}
        style={styles.fill}
        tabIndex={0}
      />
    </View>
  );
}

const ARROW_SIZE = 20;
const step = metrics.gridStep;
const styles = StyleSheet.create({
  fill: { flex: 1 },
  bar: { flexDirection: 'row', alignItems: 'center' },
  back: { padding: 2 * step },
  titles: {
    flex: 1,
    alignItems: 'center',
    marginRight: ARROW_SIZE + 4 * step,
    paddingVertical: step,
  },
  title: { fontSize: 16, textAlign: 'center' },
});
