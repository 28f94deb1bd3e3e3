import { configService } from '@/config/configService';
import { type MessagePart, parseMessage } from '@/utils/messageMarkup';

function toSpokenText(part: MessagePart): string {
  switch (part.type) {
    case 'reportSupportError':
    case 'mailToSupport':
      return configService.getSupportItems().email;
    case 'mailto':
      return part.address;
    default:
      return part.text;
  }
}

/** A notice as a screen reader says it: every marker is replaced by what it shows. */
export function getAlertErrorMessage({ message }: { message?: string } = {}): string {
  if (!message) return '';
  const parts = parseMessage(message);
  return parts.every(({ type }) => type === 'text') ? message : parts.map(toSpokenText).join('');
}
