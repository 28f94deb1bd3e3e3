import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { StillTabs } from '@/components/screen/StillTabs';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import type { MOCStrip } from '../types';

type StripPanelProps = {
  data: readonly MOCStrip[];
  /** Draws the chosen strip. */
  children: (strip: MOCStrip, index: number) => ReactNode;
  /** Shown while there is no strip. */
  fallback?: ReactNode;
};

/** A panel with a tab for each strip, which opens on the first. The strip stays when others arrive. */
export function StripPanel({ data, children, fallback }: StripPanelProps) {
  const styles = useThemeStyle(styleCreator);
  const [name, setName] = useState<string>();
  const index = Math.max(
    data.findIndex(({ Strip }) => Strip === name),
    0,
  );
  const strip = data[index];
  if (name === undefined && strip) setName(strip.Strip);

  return (
    <View style={styles.panel}>
      {data.length > 0 && (
        <StillTabs
          chosen={name}
          onChoose={setName}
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
