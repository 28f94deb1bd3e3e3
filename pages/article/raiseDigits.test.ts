import { raiseDigits } from './raiseDigits';

test('footnotes and powers are no part of their figures, also where they are copied to', () => {
  document.body.innerHTML =
    '<p>$81.20<sup><a href="#1">1</a></sup>, 10<sup>-6</sup> b, CO<sub>2</sub>, the 25<sup>th</sup></p>';
  raiseDigits(document.body);
  expect(document.body.textContent).toBe('$81.20¹, 10⁻⁶ b, CO₂, the 25th');
  expect(document.querySelector('a')?.textContent).toBe('¹');
});
