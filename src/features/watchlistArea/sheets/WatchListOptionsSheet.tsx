import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { BottomSheet } from '@/components/sheets/BottomSheet';
import { PreviewOption } from '@/components/sheets/PreviewOption';
import { SymbolItemContainer } from '@/features/prices/components/SymbolItemContainer';
import { SheetWidthContext } from '@/hooks/context/useRoomWidth';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import type { PriceSymbol } from '@/records/prices/types';
import type { SymbolsViewMode } from '@/store/settings/settingsKeys';
import { metrics } from '@/theme/metrics';

import { TablePreview } from './TablePreview';

type WatchListOptionsParams = {
  /** The prices of the list; the first three are the samples. */
  data: readonly PriceSymbol[] | undefined;
  viewMode: SymbolsViewMode | undefined;
  handleSetViewMode: (mode: SymbolsViewMode) => void;
  title?: string;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.WatchListOptions]: WatchListOptionsParams;
  }
}

const modes: readonly SymbolsViewMode[] = ['default', 'chart', 'table', 'compact', 'tile'];

type PreviewProps = { mode: SymbolsViewMode; data: readonly PriceSymbol[] };

function Preview({ mode, data }: PreviewProps) {
  const { isTablet } = useTabletContext();
  // If the list is short, its last price is used more than once.
  const samples = [0, 1, 2].flatMap((position) => {
    const row = data[Math.min(position, data.length - 1)];
    return row ? { ...row, Low: undefined, High: undefined } : [];
  });
  if (mode === 'table') return <TablePreview rows={samples} />;

  const count = mode === 'tile' || (mode === 'compact' && !isTablet) ? 2 : 1;
  return (
    // The samples are laid out as the list will be, which has the whole window.
    <SheetWidthContext value={Infinity}>
      <View style={[styles.samples, mode === 'tile' && styles.tiles]}>
        {samples.slice(0, count).map((item, position) => (
          <SymbolItemContainer
            key={position}
            forceViewMode={mode}
            isDisplayOptions={mode === 'default'}
            isShowChart={mode === 'default'}
            item={item}
            showContextButton={false}
            style={mode === 'tile' && styles.tile}
          />
        ))}
      </View>
    </SheetWidthContext>
  );
}

/** Lets the user choose how a list of prices is drawn; the caller stores the choice. */
export function WatchListOptionsSheet({
  data = [],
  viewMode,
  handleSetViewMode,
  title = t('watchlist.options.itemOptions'),
  ...sheet
}: WatchListOptionsParams & OverlayProps) {
  const { isTablet } = useTabletContext();
  const [selected, setSelected] = useState(viewMode);

  return (
    <BottomSheet {...sheet} withCloseButton accessibilityFocusId="display-options" title={title}>
      {sheet.visible && (
        <ScrollView contentContainerStyle={styles.content}>
          <View accessibilityRole="radiogroup">
            {modes
              .filter((mode) => isTablet || mode !== 'table')
              .map((mode) => (
                <PreviewOption
                  key={mode}
                  isLast={mode === modes.at(-1)}
                  isSelected={mode === selected}
                  label={t(`watchlist.watchlistOptions.${mode}`)}
                  onSelect={() => {
                    handleSetViewMode(mode);
                    setSelected(mode);
                  }}
                  testId={`watchlist-options-${mode}`}
                >
                  {data.length > 0 && <Preview data={data} mode={mode} />}
                </PreviewOption>
              ))}
          </View>
        </ScrollView>
      )}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: 30 },
  samples: { gap: metrics.gridStep },
  tiles: { flexDirection: 'row' },
  tile: { flex: 1 },
});
