/** Looks at the end of the text only. */
const emailRegExp = /[A-Za-z0-9._%+-]+@[A-Za-z0-9.-]+\.[A-Za-z]+$/;

export const isEmail = (text: string): boolean => emailRegExp.test(text.trim());

/** Why the text is no e-mail address; empty when it is one, and while nothing has been typed. */
export const validateEmail = (
  text: string,
  message = 'Please enter valid email address',
): string => (text === '' || isEmail(text) ? '' : message);
