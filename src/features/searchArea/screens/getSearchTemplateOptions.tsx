import { CustomHeaderTitle } from '@/components/screen/CustomHeaderTitle';
import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import type { HeaderInput, HeaderOptions } from '@/components/screen/headerTypes';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { useFavorites } from '@/features/bookmarks/useFavorites';
import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';

import type { SearchTemplateParams } from './SearchTemplatePage';

/** Saves the page of this sector. */
function RightActions({ params }: { params: SearchTemplateParams }) {
  const { contentType, keySector, title } = params;
  const id = `${contentType}/${keySector}`;
  const { renderIcon } = useFavorites({ id, route: MAIN_ROUTES.SearchTemplatePage });
  return renderIcon({ name: title, subName: keySector, routeParams: params });
}

export function getSearchTemplateOptions({
  route: { params },
  isScreenReaderEnabled,
}: HeaderInput<typeof MAIN_ROUTES.SearchTemplatePage>): HeaderOptions {
  const { title = '' } = params;
  const back = <HeaderBackButton canGoBack onPress={() => NavigationService.goBack()} />;
  const right = <RightActions params={params} />;
  return isScreenReaderEnabled
    ? { headerTitle: () => <CustomHeaderTitle title={title} />, headerRight: () => right }
    : {
        header: () => (
          <ScreenHeader hasShadow headerLeft={back} headerRight={right} headerTitle={title} />
        ),
      };
}
