import { composeAsync, isAvailableAsync } from 'expo-mail-composer';

export type Mail = {
  to: string;
  cc?: string[];
  subject?: string;
  body?: string;
};

/** Opens the mail program with a letter to finish; rejects where none is set up. */
export async function composeMail({ to, cc, subject, body }: Mail): Promise<void> {
  if (!(await isAvailableAsync())) throw new Error('No mail account is set up on this device.');
  await composeAsync({ recipients: [to], ccRecipients: cc, subject, body });
}
