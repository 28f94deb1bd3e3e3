import { useEffect, useState } from 'react';

import { loadFonts } from '@/platform/drawing/fonts';
import { fontFiles } from '@/theme/fonts';

/** On a bad connection text in the system's type is better than no text. */
const LONGEST_WAIT = 3000;

/** True once the app's type and icons can be drawn, or have taken too long. */
export function useFontsGate() {
  const [isOpen, setOpen] = useState(false);

  useEffect(() => {
    const open = () => setOpen(true);
    loadFonts(fontFiles).then(open, open);
    const timer = setTimeout(open, LONGEST_WAIT);
    return () => clearTimeout(timer);
  }, []);

  return isOpen;
}
