import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Svg, { Circle, G, Text as SvgText } from 'react-native-svg';
import { useSelector } from 'react-redux';

import { useAppColors } from '@/hooks/useAppColors';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { fonts } from '@/theme/fonts';

import {
  getLineStyle,
  getLinesWithTableData,
  getMarkersIds,
  getMarketName,
  getPairDetails,
  getTextPosition,
} from '../positions';
import type { MOCStrip } from '../types';
import { GradientLine, type LineEnds } from './GradientLine';

/** The space for the names around the circle. */
const NAME_ROOM = { x: 56, y: 36 };
const TARGET_WIDTH = 15;

/** The style of a button that lies on a line, so that keyboard and screen readers find it. */
function getTargetStyle({ x1, y1, x2, y2 }: LineEnds) {
  const length = Math.hypot(x2 - x1, y2 - y1);
  return {
    left: (x1 + x2 - length) / 2,
    top: (y1 + y2 - TARGET_WIDTH) / 2,
    width: length,
    transform: [{ rotate: `${Math.atan2(y2 - y1, x2 - x1)}rad` }],
  };
}

type PositionSurfaceProps = { data: readonly MOCStrip[]; index: number; minHeight?: number };

/** The participants of a strip, on a circle, with a line from whoever has sold more to the other. */
export function PositionSurface({ data, index, minHeight = 240 }: PositionSurfaceProps) {
  const colors = useAppColors();
  const preferences = useSelector(getPreferences);
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const market = getMarketName(data, index);
  const lines = getLinesWithTableData(preferences, data, index);

  const radius = Math.max(Math.min(width / 2 - NAME_ROOM.x, height / 2 - NAME_ROOM.y), 0);
  const points = getMarkersIds(data, index).map((key, place, { length }) => ({
    key,
    x: width / 2 + radius * Math.cos((2 * Math.PI * place) / length),
    y: height / 2 + radius * Math.sin((2 * Math.PI * place) / length),
    ...getTextPosition((360 * place) / length),
  }));

  // An order that has not traded can name a participant who is not on the circle.
  const drawn = getPairDetails(lines, market).flatMap((details) => {
    const { buyer, seller, quantity = 0 } = details;
    const from = points.find(({ key }) => key === buyer);
    const to = points.find(({ key }) => key === seller);
    if (!from || !to) return [];
    return {
      details,
      quantity,
      label: quantity ? `${buyer} ${t('moc.position.sellsTo')} ${seller}` : `${buyer}, ${seller}`,
      ends: { x1: from.x, y1: from.y, x2: to.x, y2: to.y },
    };
  });

  return (
    <View
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
      style={[styles.surface, { minHeight }]}
    >
      {radius > 0 && (
        <>
          <Svg height={height} style={StyleSheet.absoluteFill} width={width}>
            {drawn.map(({ quantity, label, ends }) => (
              <GradientLine
                key={label}
                {...ends}
                {...getLineStyle({ market, quantity }).lineStyle}
                isNoGradient={quantity === 0}
              />
            ))}
            {points.map(({ key, x, y, deltaX, deltaY, anchor }) => (
              <G key={key}>
                <Circle cx={x} cy={y} fill={colors.panel} r={3} stroke={colors.headText} />
                <SvgText
                  fill={colors.headText}
                  fontFamily={fonts.regular}
                  fontSize={11}
                  textAnchor={anchor}
                  x={x + deltaX}
                  y={y + deltaY}
                >
                  {key}
                </SvgText>
              </G>
            ))}
          </Svg>
          {drawn.map(({ details, label, ends }) => (
            <Pressable
              key={label}
              accessibilityLabel={label}
              accessibilityRole="button"
              onPress={() =>
                NavigationService.getOverlayManager()?.show({
                  id: Overlays.MOCDetails,
                  params: details,
                })
              }
              style={[styles.target, getTargetStyle(ends)]}
            />
          ))}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  surface: { flex: 1 },
  target: { position: 'absolute', height: TARGET_WIDTH },
});
