import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { useAppColors } from '@/hooks/useAppColors';
import { trackLongTap } from '@/services/usage/alertEvents';

import { getGlyphColor, type PreviewAction, type PreviewGlyph } from './previewActions';

const names: Partial<Record<PreviewGlyph, [label: string, usage: string]>> = {
  share: ['share', 'share'],
  tab_news: ['article', 'open article tab'],
  chart: ['chart', 'open chart tab'],
  alert: ['alert', 'open alert card'],
  alert2: ['alert', 'open alert card'],
  plus: ['watchlist', 'add to watchlist'],
  eye: ['price profile', 'view price profile'],
};

const NARROW_WINDOW = 380;

/** The actions for a previewed price, as a row of icons. */
export function PreviewActionIcons({ actionItems }: { actionItems: readonly PreviewAction[] }) {
  const colors = useAppColors();
  const width = useWindowDimensions().width > NARROW_WINDOW ? 50 : 40;

  return (
    <View style={styles.bar}>
      {actionItems.map((item) => {
        const [label, usage] = names[item.icon] ?? [item.icon];
        return (
          <Icon
            key={label}
            accessibilityLabel={label}
            color={getGlyphColor(item, colors)}
            containerStyle={[styles.button, { width }]}
            name={`Tavrin/${item.icon}`}
            onPress={() => {
              item.callback();
              if (usage) void trackLongTap(usage, 'benchmark');
            }}
            selected={item.icon === 'alert2' || undefined}
            size={20}
            testId={`${item.icon}-button`}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'flex-end' },
  button: { alignItems: 'center', justifyContent: 'center', height: 50 },
});
