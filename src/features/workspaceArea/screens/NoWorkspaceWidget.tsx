import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useAppColors } from '@/hooks/useAppColors';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';
import { SCALE_FACTOR } from '@/utils/scale';

import {
  WorkspaceBottomMenu,
  type WorkspaceBottomMenuProps,
} from '../components/bottomMenu/WorkspaceBottomMenu';
import { useScreenReaderCover } from '../components/useScreenReaderCover';

const emptyStates = {
  workspace: {
    title: 'workspace.createNewWsModal.title',
    subTitle: 'workspace.createNewWsModal.subTitle',
    button: 'workspace.createNewWsModal.placeholderText',
    icon: { name: 'Tavrin/plus_square', testId: 'create-workspace-button' },
    area: { accessibilityLabel: 'New Workspace', testID: 'new_workspace' },
  },
  widget: {
    title: 'workspace.emptyWidgetContent.title',
    subTitle: 'workspace.emptyWidgetContent.subTitle',
    button: 'workspace.emptyWidgetContent.addWidget',
    icon: { name: 'Tavrin/add_widget', testId: 'add-widget' },
    area: { accessibilityLabel: 'Add Widget', testID: 'add_widget' },
  },
} as const;

type NoWorkspaceWidgetProps = WorkspaceBottomMenuProps & {
  /** What is missing: a workspace or a widget. */
  noScreenType: keyof typeof emptyStates;
  /** Creates the first one. */
  onPress: () => void;
};

/** Shown when there is no workspace, or no widget on the page. */
export function NoWorkspaceWidget({ noScreenType, onPress, ...menu }: NoWorkspaceWidgetProps) {
  const colors = useAppColors();
  const cover = useScreenReaderCover();
  const { title, subTitle, button, icon, area } = emptyStates[noScreenType];

  return (
    <>
      <View {...cover} style={styles.view}>
        <View style={styles.block}>
          <Text isHeaderView brandColor="label" style={styles.title}>
            {t(title)}
          </Text>
          <Text brandColor="bodyText" style={styles.subTitle}>
            {t(subTitle)}
          </Text>
          <PressArea {...area} accessibilityRole="button" onPress={onPress} style={styles.button}>
            <Icon {...icon} color={colors.link} size={20} />
            <Text brandColor="link" style={styles.buttonText}>
              {t(button)}
            </Text>
          </PressArea>
          {noScreenType === 'workspace' && (
            <Icon
              accessibilityLabel="back"
              color={colors.link}
              containerStyle={[styles.button, styles.back]}
              name="Tavrin/arrow2"
              onPress={() => NavigationService.goBack()}
              size={26}
              testId="create-workspace-button"
            />
          )}
        </View>
      </View>
      <WorkspaceBottomMenu {...menu} />
    </>
  );
}

const scaled = (size: number) => ({
  fontSize: size * SCALE_FACTOR,
  lineHeight: 1.4 * size * SCALE_FACTOR,
  textAlign: 'center' as const,
});

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 3 * metrics.gridStep },
  block: { alignItems: 'center', gap: metrics.gridStep },
  back: { alignSelf: 'flex-end' },
  title: scaled(20),
  subTitle: scaled(16),
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: metrics.gridStep,
    padding: 1.5 * metrics.gridStep,
  },
  buttonText: scaled(14),
});
