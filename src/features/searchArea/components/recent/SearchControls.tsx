import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { TextSeparator } from '@/components/rows/TextSeparator';
import { Text } from '@/components/text/Text';
import { getSaveSearch } from '@/features/bookmarks/searches/selectors';
import { useIsNarrowPhone } from '@/hooks/context/useIsNarrowPhone';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { RecentSearchList } from './RecentSearchList';
import { SavedSearchList } from './SavedSearchList';
import { TwoTabSwitch } from './TwoTabSwitch';
import { useEditMode } from './useEditMode';

export type ControlsTab = 'recent' | 'saved';

type SearchControlsProps = {
  activeTab: ControlsTab;
  setActiveTab: (tab: ControlsTab) => void;
  /** Searches for a recent term. */
  onItemPress: (text: string) => void;
  focusToInput: () => void;
  /** Called with whether the field of a label has the focus. */
  onRenamingChange: (isRenaming: boolean) => void;
  showOnlyRecent: boolean;
  top: number;
};

/** The recent and the saved searches, under the empty search field. */
export function SearchControls({
  activeTab,
  setActiveTab,
  onItemPress,
  focusToInput,
  onRenamingChange,
  showOnlyRecent,
  top,
}: SearchControlsProps) {
  const colors = useAppColors();
  const searches = useSelector(getSaveSearch);
  const editMode = useEditMode(searches);
  const isSaved = activeTab === 'saved' && !showOnlyRecent;
  const canEdit = isSaved && searches.length > 0;
  const isEditing = canEdit && editMode.isEditMode;
  /** The narrowest phones have no room for four texts in a line. */
  const isStacked = useIsNarrowPhone() && isEditing;

  const cancel = () => {
    editMode.cancelEditMode();
    onRenamingChange(false);
  };
  const commit = () => {
    editMode.commitEditMode();
    onRenamingChange(false);
  };

  const renderBar = () => (
    <View style={[styles.bar, isStacked && styles.stackedBar]}>
      <View style={[styles.side, isStacked && styles.topLeft]}>
        {isEditing && (
          <Text
            accessibilityLabel="cancel button"
            hitSlop={metrics.hitSlopSmall}
            onPress={cancel}
            type="link"
          >
            {t('common.cancel')}
          </Text>
        )}
      </View>
      <TwoTabSwitch
        left={{
          text: t('search.savedSearch.recent'),
          testId: 'recent',
          isActive: !isSaved,
          onPress() {
            setActiveTab('recent');
            cancel();
          },
        }}
        right={{
          text: `${t('search.savedSearch.saved')} ${searches.length > 0 ? `(${searches.length})` : ''}`,
          testId: 'saved',
          isActive: isSaved,
          onPress: () => setActiveTab('saved'),
        }}
      />
      <View style={[styles.side, styles.right, isStacked && styles.topRight]}>
        {isEditing && (
          <Text
            accessibilityLabel="done"
            disabled={editMode.editPressDisabled}
            hitSlop={metrics.hitSlopSmall}
            onPress={commit}
            style={editMode.editPressDisabled && styles.inert}
            testId="saved-search-edit"
            type="link"
          >
            {t('search.editButton.done')}
          </Text>
        )}
        {canEdit && !isEditing && (
          <Icon
            accessibilityLabel="edit"
            color={colors.link}
            hitSlop={metrics.hitSlopSmall}
            name="Tavrin/edit-icon"
            onPress={editMode.startEditMode}
            size={20}
            testId="saved-search-edit"
          />
        )}
      </View>
    </View>
  );

  return (
    <View style={[styles.fill, { paddingTop: top }]}>
      {showOnlyRecent ? <TextSeparator label={t('search.recentSeparator')} /> : renderBar()}
      {isSaved ? (
        <SavedSearchList
          editMode={editMode}
          focusToInput={focusToInput}
          onCancelPress={cancel}
          onRenamingChange={onRenamingChange}
          searches={searches}
        />
      ) : (
        <RecentSearchList onItemPress={onItemPress} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: 2 * metrics.gridStep,
    paddingTop: metrics.gridStep,
  },
  stackedBar: { justifyContent: 'center', paddingTop: 5 * metrics.gridStep },
  topLeft: { position: 'absolute', top: metrics.gridStep, left: 2 * metrics.gridStep },
  topRight: { position: 'absolute', top: metrics.gridStep, right: 2 * metrics.gridStep },
  side: { flex: 1, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  inert: { opacity: 0.3 },
});
