import { useEffect, useState } from 'react';

import { translator } from '@/i18n/translator';
import { loadFonts } from '@/theme/loadFonts';

/** On a bad connection English in the system's type is better than no text. */
const LONGEST_WAIT = 3000;

/** True once fonts, icons and the restored language are loaded, or have taken too long. */
export function useTextGate(isRestored: boolean) {
  const [isOpen, setOpen] = useState(false);

  useEffect(() => {
    if (!isRestored) return;
    const open = () => setOpen(true);
    const language = translator.locale === 'en' ? undefined : translator.loadTables();
    void Promise.allSettled([loadFonts(), language]).then(open);
    const timer = setTimeout(open, LONGEST_WAIT);
    return () => clearTimeout(timer);
  }, [isRestored]);

  return isOpen;
}
