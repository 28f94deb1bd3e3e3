import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { StillTabs } from '@/components/screen/StillTabs';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import type { MOCStrip } from '../types';

/**
 * The shown strip of a market's day, at first the first one. It stays when others arrive. What the
 * user has chosen also stays while the strips are loaded again.
 */
export function useChosenStrip(day: string, strips: readonly MOCStrip[]) {
  const [shown, setShown] = useState<{ day: string; name: string; isChosen: boolean }>();
  const [first] = strips;
  // The strips of the day before may still be there when the day changes.
  if (shown && (shown.day !== day || !(first || shown.isChosen))) setShown(undefined);
  else if (!shown && first) setShown({ day, name: first.Strip, isChosen: false });
  const choose = (name: string) => setShown({ day, name, isChosen: true });
  return { name: shown?.name, choose };
}

type StripPanelProps = {
  data: readonly MOCStrip[];
  chosen: ReturnType<typeof useChosenStrip>;
  /** Draws the chosen strip. */
  children: (strip: MOCStrip, index: number) => ReactNode;
  /** Shown while there is no strip. */
  fallback?: ReactNode;
};

/** A panel with a tab for each strip. */
export function StripPanel({
  data,
  chosen: { name, choose },
  children,
  fallback,
}: StripPanelProps) {
  const styles = useThemeStyle(styleCreator);
  const index = Math.max(
    data.findIndex(({ Strip }) => Strip === name),
    0,
  );
  const strip = data[index];

  return (
    <View style={styles.panel}>
      {data.length > 0 && (
        <StillTabs
          chosen={name}
          onChoose={choose}
          routes={data.map(({ Strip }) => ({ key: Strip, name: Strip }))}
          showBottomLine={false}
        />
      )}
      {strip ? children(strip, index) : fallback}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    panel: {
      flexGrow: 1,
      overflow: 'hidden',
      borderRadius: metrics.gridStep,
      backgroundColor: colors.panel,
    },
  });
