import { speak } from 'expo-speech';

import { journey } from './harness/journey';

journey('a voice reads one article after the other', async ({ press, see, seeNo, until }) => {
  const getSpoken = () => new Set(jest.mocked(speak).mock.calls.map(([text]) => text));
  await press({ id: 'read-out-icon' });
  await see({ label: 'pause' });
  await press({ label: 'next' });
  await until(() => getSpoken().size > 1);
  await press({ id: /^close-audio/ });
  await seeNo({ id: 'audio-player' });
});
