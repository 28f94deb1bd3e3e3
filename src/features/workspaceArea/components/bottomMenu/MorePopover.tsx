import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { createCloseFirst } from '@/components/menus/menuRows';
import { Popover, type PopoverProps } from '@/components/menus/Popover';
import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { toggleBookmarkWorkspaceByIdName } from '@/features/bookmarks/workspaces/slice';
import { leavePrice } from '@/features/workspace/leavePrice';
import {
  getActiveContainerList,
  getActiveWorkspaceId,
  getActiveWorkspaceName,
  getIsActiveWorkspaceBookmarked,
} from '@/features/workspace/selectors';
import { useAppColors } from '@/hooks/useAppColors';
import { BOOKMARKS_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t, tName } from '@/i18n/t';
import { trackDeleteBookmark, trackSavedItem } from '@/services/usage/bookmarkEvents';
import type { OwnGlyphName } from '@/theme/iconGlyphTable';
import { metrics } from '@/theme/metrics';

import { getSpokenButton } from './BottomMenuIcon';

type MorePopoverProps = Pick<PopoverProps, 'anchor' | 'onClose'> & {
  onOpenContainer?: (containerId: string, index: number) => void;
  onHide: () => void;
  onExitCallback?: () => void;
};

/** The widgets of the page, and further actions of the workspace. */
export function MorePopover({
  anchor,
  onClose,
  onOpenContainer,
  onHide,
  onExitCallback,
}: MorePopoverProps) {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const { width } = useWindowDimensions();
  const containers = useSelector(getActiveContainerList);
  const workspaceId = useSelector(getActiveWorkspaceId) ?? '';
  const name = useSelector(getActiveWorkspaceName);
  const isBookmarked = useSelector(getIsActiveWorkspaceBookmarked);

  const closeFirst = createCloseFirst(onClose);

  const toggleBookmark = () => {
    dispatch(toggleBookmarkWorkspaceByIdName(workspaceId, name));
    void (isBookmarked
      ? trackDeleteBookmark(BOOKMARKS_TABS.WORKSPACE)
      : trackSavedItem({
          bookmark_type: 'workspace',
          location: 'Tavrin Connect : workspace',
          location_name: 'Workspace',
          title: name,
          layer_name: 'NA',
        }));
  };

  const exit = () =>
    leavePrice(() => {
      NavigationService.goBack();
      onExitCallback?.();
    });

  const divider = <View style={[styles.divider, { backgroundColor: colors.fadeLine }]} />;

  return (
    <Popover anchor={anchor} label={t('workspace.more')} onClose={onClose}>
      {containers.length > 0 && (
        <>
          <ScrollView style={{ maxHeight: 0.45 * width }}>
            <View style={styles.row}>
              <View style={styles.slot} />
              <Text
                isBold
                isHeaderView
                accessibilityLabel={`${t('workspace.widgets')} menu`}
                style={styles.label}
                testId="Widgets-menu"
              >
                {t('workspace.widgets')}
              </Text>
            </View>
            {containers.map(({ id, title = '', count, index }) => (
              <ContextMenuItem
                key={id}
                label={`${tName(title)} (${count})`}
                onPress={closeFirst(() => onOpenContainer?.(id, index))}
                testId={`${title} (${count})-menu`}
              />
            ))}
          </ScrollView>
          {divider}
        </>
      )}
      <ContextMenuItem
        icon={isBookmarked ? 'bookmark2' : 'bookmark'}
        iconColor={isBookmarked ? colors.accent : undefined}
        label={t('workspace.bookmark')}
        onPress={closeFirst(toggleBookmark)}
        testId="Bookmark-menu"
      />
      {divider}
      <ContextMenuItem
        icon="arrow2"
        label={t('workspace.hide')}
        onPress={closeFirst(onHide)}
        testId="Hide-menu"
      />
      <ContextMenuItem
        color={colors.accent}
        icon="exit"
        label={t('workspace.exit')}
        onPress={closeFirst(exit)}
        testId="Exit-menu"
      />
    </Popover>
  );
}

type ContextMenuItemProps = {
  label: string;
  icon?: OwnGlyphName;
  /** The colour of label and icon. */
  color?: string;
  iconColor?: string;
  onPress: () => void;
  testId: string;
};

function ContextMenuItem({
  label,
  icon,
  color,
  iconColor = color,
  onPress,
  testId,
}: ContextMenuItemProps) {
  const colors = useAppColors();
  return (
    <PressArea
      accessible
      accessibilityLabel={getSpokenButton(label)}
      accessibilityRole="button"
      onPress={onPress}
      style={styles.row}
      testID={testId}
    >
      <View style={styles.slot}>
        {icon && <Icon color={iconColor ?? colors.label} name={`Tavrin/${icon}`} size={20} />}
      </View>
      <Text color={color} style={styles.label}>
        {label}
      </Text>
    </PressArea>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 40,
    paddingHorizontal: 2 * metrics.gridStep,
  },
  slot: { width: 32 },
  label: { flexShrink: 1, fontSize: 15 },
  divider: { height: 1, marginVertical: metrics.gridStep / 2 },
});
