import { dequal } from 'dequal';
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView } from 'react-native';
import { useSelector, useStore } from 'react-redux';

import { ActionButton } from '@/components/buttons/ActionButton';
import { OverlayItemRow } from '@/components/rows/OverlayItemRow';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { hasDelivery } from '@/features/alerts/alertOptions';
import { getShownForm } from '@/features/alerts/alertInputs';
import {
  getAlertType,
  getCriteria,
  isCarbonAlert,
  isNewsLike,
} from '@/features/alerts/alertRecord';
import { type ManageAlertParams, openAlerts } from '@/features/alerts/manageAlert';
import {
  getAlertById,
  getAlertOptions,
  getOpenedAlert,
  getSearchName,
} from '@/features/alerts/selectors';
import { addAlert, setDefaultAlertOptions, updateAlert } from '@/features/alerts/slice';
import type { AlertType } from '@/features/alerts/types';
import { useIsSetAside } from '@/hooks/context/useIsSetAside';
import { useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import { useAppColors } from '@/hooks/useAppColors';
import { useSaveStage } from '@/hooks/useSaveStage';
import { MAIN_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import type { UserRoot } from '@/store/user/selectors';

import { AlertStatusRow } from '../components/AlertStatusRow';
import { type FiltersRoot, getEditedCriteria, getNewFilters } from '../filterEditor/chosenFilters';
import { getEditMode, isAlertDisabled } from '../filterEditor/selectors';
import { useDeleteAlert } from '../useDeleteAlert';
import { AlertDeliveryRows, AlertFrequencyRows } from './AlertDeliveryRows';
import { AlertFiltersRow } from './AlertFiltersRow';
import { AlertLabel } from './AlertLabel';
import { AlertLanguageRow } from './AlertLanguageRow';
import { MissingReport } from './MissingReport';
import { sheetStyles } from './sheetStyles';
import { useKeptEdits } from './useKeptEdits';
import { useNamedReport } from './useNamedReport';
import { useStartEditing } from './useStartEditing';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.ManageAlert]: ManageAlertParams;
  }
}

function getTexts(type: AlertType, isStored: boolean) {
  if (!isStored) return { title: t('alerts.createAlert'), save: t('alerts.createAlert') };
  if (type === 'digests')
    return { title: t('alerts.manageDigest'), save: t('alerts.updateDigest') };
  const title = t(type === 'outages' ? 'alerts.manageOutage' : 'alerts.manageAlert');
  return { title, save: t('alerts.updateAlert') };
}

const hide = () => NavigationService.getOverlayManager()?.hide();

/** The sheet in which an alert is created, changed, paused or deleted. */
export function ManageAlertSheet({
  visible,
  onDismiss,
  multiOverlay,
  ...params
}: ManageAlertParams & OverlayProps) {
  const { showManageAllButton = true, routeName } = params;
  const named = useNamedReport(params.reportName);
  const manageAlert = params.manageAlert || named.alertId !== undefined;
  const id = params.manageAlert ? params.id : named.alertId;
  const colors = useAppColors();
  const { dispatch, getState } = useStore<FiltersRoot & UserRoot>();
  const alert = useSelector(getAlertById(id));
  const label = useSelector(getSearchName);
  const options = useSelector(getAlertOptions);
  const opened = useSelector(getOpenedAlert);
  const hasRefusedFilters = useSelector(isAlertDisabled);
  useStartEditing({ ...params, id });
  useKeptEdits();

  const finishEditing = () => dispatch(setDefaultAlertOptions());
  const leave = () => {
    // Hidden, because dismissing it would also remove the notice about the reason.
    hide();
    finishEditing();
  };
  const { isSaving, begin } = useSaveStage(leave, opened && [label, options]);
  const hasEditedFilters = useSelector(getEditMode);
  useUnsavedWork(
    hasEditedFilters || !dequal([label, options], [opened?.searchName, opened?.alertOptions]),
  );

  // Another device may delete the alert, also while its filters are being edited.
  const [wasThere] = useState(!!alert || (opened !== null && opened.alert.Id === id));
  const isGone = wasThere && !alert;
  const isSetAside = useIsSetAside();
  const handleGone = useEffectEvent(() => {
    leave();
    NavigationService.getNotificationManager()?.show({ message: t('alertsNews.noAlertMessage') });
  });
  useEffect(() => {
    if (isGone && !isSetAside) handleGone();
  }, [isGone, isSetAside]);

  const type = getAlertType(alert?.Type) ?? params.type ?? 'reports';
  const isDigest = type === 'digests';
  const isCarbon = isCarbonAlert(alert);
  const isComplete =
    !!label && hasDelivery(options) && !named.isMissing && manageAlert === Boolean(opened);
  const canSave = isComplete && !options.error && !hasRefusedFilters && !isSaving;
  const texts = getTexts(type, manageAlert);

  const close = () => {
    onDismiss();
    finishEditing();
  };

  const save = () => {
    const state = getState();
    const form = getShownForm(state, state.alerts);
    if (opened) {
      const criteria = getEditedCriteria(state, opened.alert, routeName);
      dispatch(
        updateAlert({
          id: opened.alert.Id,
          type,
          routeName,
          opened: { ...getShownForm(state, opened), criteria: getCriteria(opened.alert) },
          edited: { ...form, criteria },
          onEnd: begin(),
        }),
      );
    } else {
      const filters = isNewsLike(type) && getNewFilters(state);
      const itemData = named.report;
      dispatch(addAlert({ ...filters, ...form, type, itemData, isNamed: true, onEnd: begin() }));
    }
  };

  const confirmDeletion = useDeleteAlert({
    id: id ?? '',
    ...(isDigest && {
      title: t('alerts.deleteDigestTitle'),
      message: t('alerts.deleteDigestMessage'),
    }),
    onConfirm() {
      // While the question is shown, this sheet is not drawn, but it is still open below.
      NavigationService.getOverlayManager()?.hide({ origins: [Overlays.ManageAlert] });
      finishEditing();
    },
  });

  const askToDelete = () => {
    // If the user decides not to delete the alert, the sheet comes back with its values.
    const keepValues = { fromAlertPage: true };
    NavigationService.getOverlayManager()?.updateParams(Overlays.ManageAlert, keepValues);
    confirmDeletion();
  };

  const editFilters = () => {
    NavigationService.navigate(MAIN_ROUTES.NewsFilterEditor, { ...params, id });
    hide();
  };

  const manageAll = () => {
    openAlerts();
    leave();
  };

  return (
    <BottomSheet
      isGapScreen
      withCloseButton
      multiOverlay={multiOverlay}
      onDismiss={close}
      title={texts.title}
      visible={visible}
    >
      <ScrollView keyboardShouldPersistTaps="never">
        <AlertLabel
          isEditable={type !== 'prices' && type !== 'reports' && !isCarbon}
          isNews={params.type === 'news'}
          onSubmit={() => canSave && save()}
        />
        {named.isMissing && <MissingReport {...named.lookup} />}
        {alert && (
          <AlertStatusRow alert={alert} style={sheetStyles.row} testId="active-pause-button" />
        )}
        {isNewsLike(type) && !isCarbon && <AlertFiltersRow alert={alert} onPress={editFilters} />}
        {!named.isMissing && <AlertDeliveryRows isLocked={isDigest || isCarbon} />}
        {isDigest && <AlertFrequencyRows />}
        {(type === 'news' || isDigest) && <AlertLanguageRow alert={alert} sheet={params} />}
        {manageAlert && !isCarbon && (
          <OverlayItemRow
            accessibilityLabel="delete this alert"
            color={colors.accent}
            leftText={t(isDigest ? 'alerts.deleteDigest' : 'alerts.deleteAlert')}
            name="Tavrin/trash"
            onPress={askToDelete}
            style={sheetStyles.row}
            testId="delete-button"
            type="image"
          />
        )}
        {manageAlert && showManageAllButton && !isCarbon && (
          <OverlayItemRow
            accessibilityLabel={t('alertsNews.manageAlert')}
            color={colors.link}
            leftText={t('alertsNews.manageAlert')}
            onPress={manageAll}
            style={[sheetStyles.row, sheetStyles.withoutRule]}
            testId="manage-all-button"
          />
        )}
      </ScrollView>
      {!isCarbon && (
        <KeyboardAvoidingView iosOffset={35} style={sheetStyles.button}>
          <ActionButton
            disabled={!canSave}
            loading={isSaving}
            onPress={save}
            testId="action-button"
            title={texts.save}
            type="danger"
          />
        </KeyboardAvoidingView>
      )}
    </BottomSheet>
  );
}
