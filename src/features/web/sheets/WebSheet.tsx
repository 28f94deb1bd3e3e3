import { BottomSheet } from '@/components/sheets/BottomSheet';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { ForceThemeContext } from '@/theme/ForceThemeContext';

import { WebViewSheetContent } from './WebViewSheetContent';

type WebSheetParams = { title: string; source: { uri: string } };

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.WebSheet]: WebSheetParams;
  }
}

/** Shows a web page inside the app. Pages of the web platform open signed in. */
export function WebSheet({
  title,
  source: { uri },
  visible,
  onDismiss,
  multiOverlay,
}: WebSheetParams & OverlayProps) {
  return (
    <ForceThemeContext value="light">
      <BottomSheet
        behavior="bottom"
        multiOverlay={multiOverlay}
        onDismiss={onDismiss}
        title={title}
        visible={visible}
        withCloseButton
      >
        {visible && (
          <WebViewSheetContent key={uri} onClose={() => onDismiss()} title={title} uri={uri} />
        )}
      </BottomSheet>
    </ForceThemeContext>
  );
}
