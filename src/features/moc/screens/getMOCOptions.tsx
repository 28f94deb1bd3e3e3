import { BookmarkIcon } from '@/components/buttons/BookmarkIcon';
import { CustomHeaderTitle } from '@/components/screen/CustomHeaderTitle';
import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import type { HeaderInput, HeaderOptions } from '@/components/screen/headerTypes';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { useFavorites } from '@/features/bookmarks/useFavorites';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

function FavoriteToggle({ name }: { name: string }) {
  const colors = useAppColors();
  const [, isReachable] = useAccessibility();
  const { isFavorited, handleFavorites } = useFavorites({ id: 'moc', route: MAIN_ROUTES.MOC });
  return (
    <BookmarkIcon
      color={isFavorited ? colors.accent : colors.link}
      containerStyle={{
        paddingHorizontal: 2 * metrics.gridStep,
        paddingVertical: metrics.gridStep,
      }}
      importantForAccessibility={isReachable ? 'auto' : 'no-hide-descendants'}
      isActive={isFavorited}
      onPress={() => handleFavorites({ name })}
      testId="moc-tab-favorite-button"
      title={name}
    />
  );
}

/** The header of the market on close. */
export function getMOCOptions({
  isScreenReaderEnabled,
}: HeaderInput<typeof MAIN_ROUTES.MOC>): HeaderOptions {
  const title = t('mainMenu.marketActivityMoc');
  const favorite = <FavoriteToggle name={title} />;
  if (isScreenReaderEnabled) {
    return { headerTitle: () => <CustomHeaderTitle title={title} />, headerRight: () => favorite };
  }
  return {
    header: () => (
      <ScreenHeader
        headerLeft={<HeaderBackButton canGoBack onPress={NavigationService.goBack} />}
        headerRight={favorite}
        headerTitle={title}
      />
    ),
  };
}
