import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { configService } from '@/config/configService';
import { setEnhancedSearchState } from '@/features/search/actions';
import { getEnhancedSearchState, getwrittenContentState } from '@/features/search/selectors';
import { useAppColors } from '@/hooks/useAppColors';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { getUserFlags, isChinaUser } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';

export function useIsEnhancedSearchOffered() {
  const flags = useSelector(getUserFlags);
  const isInChina = useSelector(isChinaUser);
  const isTabReady = useSelector(getwrittenContentState);
  return (
    isTabReady &&
    flags.hasOpenSearch &&
    !isInChina &&
    !flags.isMarketDataUser &&
    !flags.isMarketRiskUser &&
    Boolean(configService.featureFlags.getValue('fflag_tavrin_mobile_semantic_search'))
  );
}

const explain = () =>
  NavigationService.getOverlayManager()?.show({ id: Overlays.EnhancedSearchInfoPopup });

/** The switch between the search for words and the search for their meaning. */
export function EnhancedSearch() {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const isOn = useSelector(getEnhancedSearchState);

  return (
    <View style={styles.row}>
      <Text isBold brandColor="headText" style={styles.title}>
        {t('search.enhancedSearchTitle')}
      </Text>
      <Text isBold brandColor="betaText" style={styles.beta}>
        {t('search.betaTitle')}
      </Text>
      <Icon
        accessibilityLabel="info-button"
        color={colors.label}
        hitSlop={metrics.hitSlopExtraSmall}
        name="Ionicons/help-circle-outline"
        onPress={explain}
        size={20}
        testId="enhanced-search-info"
      />
      <Icon
        accessibilityLabel={t('search.enhancedSearchTitle')}
        checked={isOn}
        color={isOn ? colors.link : colors.label}
        containerStyle={styles.switch}
        hitSlop={metrics.hitSlopExtraSmall}
        name={isOn ? 'Tavrin/switch_on' : 'Tavrin/switch_off'}
        onPress={() => dispatch(setEnhancedSearchState(!isOn))}
        size={28}
        testId="enhanced-search-switch"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: metrics.gridStep / 2,
    marginTop: -metrics.gridStep / 2,
    marginBottom: metrics.gridStep,
  },
  title: { fontSize: 12 },
  beta: { fontSize: 8 },
  switch: { marginLeft: 'auto' },
});
