import { useDispatch } from 'react-redux';

import { calculationContextMenuItems } from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { SavedItemRow } from '@/components/rows/SavedItemRow';
import { setActiveLayout } from '@/features/charts/actions';
import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { Calculation } from '@/records/series/types';
import { checkAccess } from '@/services/menu/access';

import { CalculationLines } from '../components/CalculationLines';
import { CalculationsContextMenuOptions } from '../menus/CalculationsContextMenuOptions';

type CalculationItemProps = {
  item: Calculation;
  editMode: boolean;
  onDelete: (item: Calculation) => void;
  handleEdit: (item: Calculation) => void;
};

/** A saved calculation; a press plots it. */
export function CalculationItem({ item, editMode, onDelete, handleEdit }: CalculationItemProps) {
  const dispatch = useDispatch();

  const plot = () => {
    if (!checkAccess(MAIN_ROUTES.AdvancedCharting)) return;
    dispatch(setActiveLayout());
    NavigationService.navigate(MAIN_ROUTES.AdvancedCharting, { calculation: item });
  };
  const manage = () => handleEdit(item);
  const openMenu = () =>
    showContextMenu(CalculationsContextMenuOptions, {
      title: item.name,
      actionItems: calculationContextMenuItems,
      onPlotCalc: plot,
      onManageCalc: manage,
    });

  return (
    <SavedItemRow
      isEditing={editMode}
      name={item.name}
      onDelete={() => onDelete(item)}
      onEdit={manage}
      onMenuPress={openMenu}
      onPress={plot}
    >
      <CalculationLines item={item} />
    </SavedItemRow>
  );
}
