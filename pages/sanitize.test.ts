import { sanitize } from './sanitize';

test('a price after an angle bracket is text, also on a page', () => {
  const html = '<p>TTF seen <EUR30/MWh, offers >EUR31<script>alert(1)</script></p>';
  expect(sanitize(html).textContent).toBe('TTF seen <EUR30/MWh, offers >EUR31');
});
