import { ScrollView, TextInput } from 'react-native';

import { LoginForm } from '@/auth/screens/LoginForm';
import { Icon } from '@/components/pictures/Icon';
import { translator } from '@/i18n/translator';

/** The largest modules that the sign-in form needs and the splash does not. */
export const formModules = [
  () => ScrollView,
  () => TextInput,
  () => translator.find('common.ok'),
  () => Icon,
  () => LoginForm,
];
