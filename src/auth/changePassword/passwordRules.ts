const MIN_LENGTH = 9;
const MAX_LENGTH = 25;

const rules = {
  min: (password: string) => password.length >= MIN_LENGTH,
  max: (password: string) => password.length <= MAX_LENGTH,
  lowercase: (password: string) => /\p{Ll}/u.test(password),
  uppercase: (password: string) => /\p{Lu}/u.test(password),
  digits: (password: string) => /\d/.test(password),
  spaces: (password: string) => !/\s/.test(password),
  not: (password: string) => !/password|welcome|hello/i.test(password),
};

export type PasswordRuleName = keyof typeof rules;

const names = Object.keys(rules) as PasswordRuleName[];

/** The rules for a new password. */
export const passwordRules = {
  /** The names of the rules that the password breaks. */
  validate: (password: string): PasswordRuleName[] =>
    names.filter((name) => !rules[name](password)),
  getPasswordMaxLength: () => MAX_LENGTH,
};
