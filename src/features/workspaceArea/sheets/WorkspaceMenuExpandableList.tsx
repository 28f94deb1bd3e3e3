import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { AppConstants } from '@/constants/appConstants';
import {
  getActiveWorkspaceId,
  getActiveWorkspacePageID,
  isWorkspaceBusy,
} from '@/features/workspace/selectors';
import type { CompressedWorkspace } from '@/features/workspace/types';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { animateNextLayout } from '@/platform/drawing/animateNextLayout';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { dayjs } from '@/utils/dayjs';

type WorkspaceMenuExpandableListProps = {
  workspaceItem: CompressedWorkspace;
  onPressPageSectionItem: (workspaceId: string, pageId: string) => void;
};

/** When it was last changed, if that is known, and how many pages it has. */
function describe({ updatedAtUtc, pages }: CompressedWorkspace) {
  const changed = dayjs.utc(updatedAtUtc ?? null).local();
  const unit = t(pages.length > 1 ? 'workspace.openWidget.pages' : 'workspace.openWidget.page');
  const size = `${pages.length} ${unit}`;
  return changed.isValid() ? [changed.format(AppConstants.WORKSPACE_DATE_FORMAT), size] : [size];
}

/** A workspace that expands to its pages. The open one starts expanded. */
export function WorkspaceMenuExpandableList({
  workspaceItem,
  onPressPageSectionItem,
}: WorkspaceMenuExpandableListProps) {
  const { id, name, pages } = workspaceItem;
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const isOpen = useSelector(getActiveWorkspaceId) === id;
  const activePageId = useSelector(getActiveWorkspacePageID);
  const isBusy = useSelector(isWorkspaceBusy);
  const [isExpanded, setIsExpanded] = useState(isOpen);
  const details = describe(workspaceItem);

  const toggle = () => {
    animateNextLayout();
    setIsExpanded(!isExpanded);
  };

  return (
    <View style={styles.workspace}>
      <PressArea
        accessibilityLabel={name}
        accessibilityRole="button"
        accessibilityValue={{ text: [...details, isExpanded ? 'expanded' : 'collapsed'].join(',') }}
        onPress={toggle}
        style={styles.header}
      >
        <Text type="header">{name}</Text>
        <Text brandColor="label">{details.join(' ')}</Text>
      </PressArea>
      {isExpanded &&
        pages.map((page) => {
          // A copy of a workspace has the same page ids.
          const isShown = isOpen && page.id === activePageId;
          return (
            <PressArea
              key={page.id}
              accessibilityLabel={page.name}
              accessibilityRole="button"
              accessibilityState={{ selected: isShown, disabled: isBusy }}
              accessibilityValue={{ text: `in ${name}` }}
              disabled={isBusy}
              onPress={() => onPressPageSectionItem(id, page.id)}
              style={styles.page}
            >
              <View style={styles.check}>
                {isShown && <Icon color={colors.link} name="FontAwesome5/check" size={25} />}
              </View>
              <View style={styles.pageName}>
                <Text style={styles.pageText} type="link">
                  {page.name}
                </Text>
              </View>
            </PressArea>
          );
        })}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    workspace: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.fadeLine },
    header: { gap: metrics.gridStep / 2, padding: 2 * metrics.gridStep },
    page: { flexDirection: 'row', alignItems: 'center', paddingLeft: 2 * metrics.gridStep },
    check: { width: 4 * metrics.gridStep },
    pageName: {
      flex: 1,
      paddingVertical: 1.75 * metrics.gridStep,
      paddingRight: 2 * metrics.gridStep,
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopColor: colors.fadeLine,
    },
    pageText: { fontSize: 16 },
  });
