import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import type { IconName } from '@/components/pictures/Icon';
import { configService } from '@/config/configService';
import type { MenuItemNode } from '@/features/commodityMenu/MenuItemNode';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useHasDeviceNotch } from '@/hooks/device/useHasDeviceNotch';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { getMenuError, lacksMenuItems } from '@/store/menu/selectors';
import { fetchMenu } from '@/store/menu/slice';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { MenuButtonBack } from './MenuButtonBack';
import { MenuButtonLine } from './MenuButtonLine';

type CommonMenuPageProps = {
  /** The text beside the back button. */
  title?: string;
  menuItems: readonly MenuItemNode[];
  onMenuItemPress: (node: MenuItemNode) => void;
  /** Draws the rows alone, inside another page. */
  isEmbedded?: boolean;
  isWithRightIcons?: boolean;
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** Drawn below the rows. */
  children?: ReactNode;
};

/**
 * The icon for an entry that opens a page outside of the app's own screens, or one that the
 * subscription does not include.
 */
function getRightIconName(node: MenuItemNode): IconName | null {
  if (!node.isLeaf()) return null;
  if (!node.IsAuthorized) return 'FontAwesome/lock';
  const isMarked = !configService.getCommodityMarketsIgnoreSquareIcon()?.includes(node.Title);
  return isMarked && !node.hasNativeSupport() ? 'Tavrin/external-link-square' : null;
}

/** A page of the menu: the back button, one row for each entry, and the caller's content. */
export function CommonMenuPage({
  title = '',
  menuItems,
  onMenuItemPress,
  isEmbedded = false,
  isWithRightIcons = true,
  contentContainerStyle,
  children,
}: CommonMenuPageProps) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { isLandScape } = useOrientationContext();
  const hasNotch = useHasDeviceNotch();
  const styles = useThemeStyle(styleCreator);
  const error = useSelector(getMenuError);
  const lacksItems = useSelector(lacksMenuItems);

  if (lacksItems && menuItems.length === 0) {
    if (!error) return <Loader style={styles.page} />;
    return (
      <Error
        error={error}
        message={t('news.error.message')}
        onRetry={() => dispatch(fetchMenu())}
        title={t('news.error.title')}
      />
    );
  }

  const rows = menuItems.map((node) => (
    <MenuButtonLine
      contentContainerStyle={styles.row}
      key={node.Title || node.Url}
      nodeVisible={node.nodeVisible}
      onPress={() => onMenuItemPress(node)}
      rightIcon={isWithRightIcons ? getRightIconName(node) : null}
      testId={`${node.Title}-sub-menu-button`}
      title={node.Title}
      titleStyle={styles.rowTitle}
      visibilityFeatureFlag={node.visibilityFeatureFlag}
    />
  ));
  if (isEmbedded) return <View style={contentContainerStyle}>{rows}</View>;

  return (
    <ScrollView style={[styles.page, isLandScape && hasNotch && styles.besideNotch]}>
      <MenuButtonBack isContainerAccessible={false} onPress={navigation.goBack} title={title} />
      <View style={contentContainerStyle}>{rows}</View>
      {children}
    </ScrollView>
  );
}

const styleCreator = (colors: Palette) => ({
  page: { flex: 1, backgroundColor: colors.panel },
  besideNotch: { marginHorizontal: 4 * metrics.gridStep },
  row: {
    paddingLeft: 5 * metrics.gridStep,
    borderBottomWidth: 1,
    borderBottomColor: colors.border2,
  },
  rowTitle: { fontSize: 14, color: colors.bodyText },
});
