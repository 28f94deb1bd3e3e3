import { t } from '@/i18n/t';

/**
 * What is told of a page that the user may not open. The menu is read at each return, but his rights
 * are those of the sign-in, so he may lack only what his subscription has got since.
 */
export const getLockedText = () =>
  [t('common.error.menuItemLocked'), t('common.error.signInForAdded')].join('\n\n');
