import { journey } from './harness/journey';

journey(
  'a wrong password is refused, and the right one leads to the news',
  async ({ type, press, see, signIn }) => {
    await type({ id: 'email-input' }, 'full@example.com');
    await type({ id: 'password-input' }, 'wrong');
    await press({ id: 'button-login' });
    await see(/Login attempt failed/);
    await signIn();
    await see({ id: 'news-item' });
  },
  { isSignedIn: false },
);
