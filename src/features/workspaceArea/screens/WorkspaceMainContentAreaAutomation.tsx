import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import type { ScreenNavigation } from '@/hub/routes';

import { WorkspaceBottomMenu } from '../components/bottomMenu/WorkspaceBottomMenu';
import { MultiViewMain } from '../components/cards/MultiViewMain';
import { ExpandedViewMain } from '../components/expanded/ExpandedViewMain';
import { type ContentAreaProps, useOpenContainer, useWidgetLists } from './useContentArea';

/** For builds for automated tests: without a stack, so that there is nothing behind a view. */
export function WorkspaceMainContentAreaAutomation({
  activeWorkspaceId,
  ...menu
}: ContentAreaProps) {
  const navigation = useNavigation<ScreenNavigation>();
  const [visibleItem, setVisibleItem] = useState<'listView' | 'expandedView'>('listView');
  const open = useOpenContainer(() => setVisibleItem('expandedView'));
  useWidgetLists();

  return (
    <>
      {visibleItem === 'listView' ? (
        <MultiViewMain isListFocused onOpen={open} />
      ) : (
        <ExpandedViewMain navigation={navigation} onClose={() => setVisibleItem('listView')} />
      )}
      {!!activeWorkspaceId && (
        <WorkspaceBottomMenu
          {...menu}
          isOverFullView={visibleItem === 'expandedView'}
          onOpenContainer={open}
        />
      )}
    </>
  );
}
