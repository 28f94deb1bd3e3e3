import { passwordRules } from './passwordRules';

test.each([
  ['Abcdefgh1', []],
  ['Abcdefg 1', ['spaces']],
  ['Abcdef1', ['min']],
  ['Abcdefgh1'.repeat(3), ['max']],
  ['ABCDEFGH1', ['lowercase']],
  ['abcdefgh1', ['uppercase']],
  ['Abcdefghi', ['digits']],
  ['myPASSWORD1', ['not']],
  ['', ['min', 'lowercase', 'uppercase', 'digits']],
])('"%s" breaks %j', (password, broken) => {
  expect(passwordRules.validate(password)).toEqual(broken);
});
