import { BottomSheet, type BottomSheetProps } from '@/components/sheets/BottomSheet';
import { useThemeName } from '@/hooks/useThemeName';
import type { Overlays } from '@/hub/names';
import type { WithoutHostProps } from '@/hub/overlays';
import { t } from '@/i18n/t';

import { TermsAndCond, type TermsAndCondProps } from './TermsAndCond';

type TACSheetProps = TermsAndCondProps & BottomSheetProps;

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.TermsAndConditions]: WithoutHostProps<TACSheetProps>;
  }
}

export function TACSheet({ agreementText, userEmail, onAccept, ...sheet }: TACSheetProps) {
  const theme = useThemeName();

  return (
    <BottomSheet {...sheet} theme={theme} title={t('termsAndCond.titlePopup')} withCloseButton>
      <TermsAndCond agreementText={agreementText} onAccept={onAccept} userEmail={userEmail} />
    </BottomSheet>
  );
}
