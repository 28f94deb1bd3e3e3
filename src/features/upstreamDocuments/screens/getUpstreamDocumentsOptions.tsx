import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { FavoritePageIcon } from '@/features/bookmarks/components/FavoritePageIcon';
import { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';

export const getUpstreamDocumentsOptions = (
  input: HeaderInput<typeof MAIN_ROUTES.UpstreamDocument>,
) =>
  createHeaderOptions(input, {
    title: t('mainMenu.upstreamDocument'),
    right: (
      <FavoritePageIcon
        id="upstreamDocuments"
        name={t('upstreamDocuments.title')}
        route={MAIN_ROUTES.UpstreamDocument}
      />
    ),
  });
