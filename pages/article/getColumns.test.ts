import { getColumns } from './getColumns';

test('a merged cell moves the cells beside and below it', () => {
  document.body.innerHTML = `<table>
    <thead><tr><th rowspan="2">Region</th><th colspan="2">Price</th></tr><tr><th>Low</th><th>High</th></tr></thead>
    <tbody><tr><td rowspan="2">Europe</td><td>Gasoil</td><td>712</td></tr><tr><td>Jet</td><td>761</td></tr>
    <tr><td>Asia</td><td>Naphtha</td><td>636</td></tr></tbody></table>`;
  const table = document.querySelector('table');
  const columns = table && getColumns(table).map((cells) => cells.map((cell) => cell.textContent));
  expect(columns).toEqual([
    ['Region', 'Europe', 'Asia'],
    ['Price', 'Low', 'Gasoil', 'Jet', 'Naphtha'],
    ['High', '712', '761', '636'],
  ]);
});

test('a hidden cell moves no other', () => {
  document.body.innerHTML = `<table><tr><th>Product</th><th>Price</th></tr>
    <tr><td style="display: none">2</td><td>Jet</td><td>761</td></tr></table>`;
  const table = document.querySelector('table');
  const columns = table && getColumns(table).map((cells) => cells.map((cell) => cell.textContent));
  expect(columns).toEqual([
    ['Product', 'Jet'],
    ['Price', '761'],
  ]);
});
