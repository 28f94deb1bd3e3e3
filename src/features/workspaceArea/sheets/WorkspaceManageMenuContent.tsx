import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { FlatList } from '@/components/lists/FlatList';
import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { leavePrice } from '@/features/workspace/leavePrice';
import {
  getAllWorkspacesTitles,
  getMyWorkspacesCompressed,
  isAnyWSLoaderRunning,
} from '@/features/workspace/selectors';
import { renameMultipleWorkspaces } from '@/features/workspace/slice';
import { useWorkspace } from '@/features/workspace/useWorkspace';
import { useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';
import { getOwn } from '@/utils/getOwn';

import { findNameError, WorkspaceManageMenuItem } from './WorkspaceManageMenuItem';

/** The user's workspaces with their names in fields, all applied at once. */
export function WorkspaceManageMenuContent() {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const { onAddNewWorkspaceClicked } = useWorkspace();
  const workspaces = useSelector(getMyWorkspacesCompressed);
  const takenNames = useSelector(getAllWorkspacesTitles);
  const isBusy = useSelector(isAnyWSLoaderRunning);
  // By workspace id. Kept here, because rows that are scrolled far away are unmounted.
  const [typed, setTyped] = useState<Record<string, string>>({});
  // Once a name is saved, the field follows it again, as another device may change it.
  const unsaved = Object.entries(typed).filter(
    ([id, text]) => !workspaces.some((one) => one.id === id && one.name === text),
  );
  if (unsaved.length < Object.keys(typed).length) setTyped(Object.fromEntries(unsaved));
  useUnsavedWork(unsaved.length > 0);

  const names = workspaces.map(({ id, name }) => {
    const text = getOwn(typed, id);
    const error = text === undefined ? undefined : findNameError(text);
    const newName = text && text !== name && !error ? text.trim() : name;
    return { id, text: text ?? name, error, newName, isRenamed: newName !== name };
  });
  // Names that were the same before are left alone.
  const isTaken = ({ id, newName, isRenamed }: (typeof names)[number]) =>
    isRenamed &&
    names.some((one) => one.id !== id && one.newName.toLowerCase() === newName.toLowerCase());
  const rows = names.map((row) =>
    isTaken(row) ? { ...row, error: t('common.error.existingNameError') } : row,
  );
  const renames = rows.filter(({ isRenamed }) => isRenamed).map(({ id, newName }) => [id, newName]);

  // What is typed stays, and can be applied again if the service does not take it.
  const apply = () => {
    const newNames = Object.fromEntries(renames);
    setTyped({ ...typed, ...newNames });
    dispatch(renameMultipleWorkspaces(newNames));
  };

  return (
    <>
      <PressArea
        accessibilityLabel="create-new-workspace"
        accessibilityRole="button"
        onPress={() => leavePrice(() => onAddNewWorkspaceClicked(takenNames))}
        style={styles.create}
        testID="create-new-workspace"
      >
        <View style={styles.plus}>
          <Icon
            color={colors.link}
            name="Tavrin/plus_square"
            size={20}
            testId="analytics-template-context-menu-button"
          />
        </View>
        <Text style={styles.createText} type="link">
          {t('workspace.manageWidget.createNewWs')}
        </Text>
      </PressArea>
      <FlatList
        automaticallyAdjustKeyboardInsets
        data={rows}
        keyField="id"
        keyboardShouldPersistTaps="handled"
        renderItem={({ item: { id, text, error } }) => (
          <WorkspaceManageMenuItem
            error={error}
            onWsNameChanged={(next) => setTyped({ ...typed, [id]: next })}
            text={text}
            workspaceId={id}
          />
        )}
      />
      <FilterBottomButton
        disabled={isBusy || renames.length === 0 || names.some(isTaken)}
        onPress={apply}
        title={t('filtersCommon.apply')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  create: { flexDirection: 'row', alignItems: 'center', paddingVertical: 2.5 * metrics.gridStep },
  plus: { alignItems: 'center', width: 7 * metrics.gridStep },
  createText: { fontSize: 16 },
});
