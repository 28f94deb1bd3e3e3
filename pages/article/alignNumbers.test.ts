import { getIndents } from './alignNumbers';

test('the decimal points of a column stand in line, and words stay where they are', () => {
  const column = ['Value', '1,004.5', '851¹', '-7.25', 'NA', '$12'];
  expect(getIndents(column)).toEqual(['', '', '0,', '0,0', '', '']);
});
