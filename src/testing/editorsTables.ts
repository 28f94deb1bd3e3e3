/** A figure of a table, with the headings over it, from the top, and what names its row. */
type Figure = { text: string; headings: readonly string[]; names: readonly string[] };

type EditorsTable = {
  title: string;
  html: string;
  figures: readonly Figure[];
  /** What a voice reads where not each figure comes with its headings. */
  heard?: string;
};

/** Tables as editors make them, by hand or from spreadsheets and word processors. */
export const editorsTables: readonly EditorsTable[] = [
  {
    title: 'one row of headings',
    html: `<table><tr><th>Spread</th><th>Bid</th><th>Offer</th><th>Change</th><th>Unit</th></tr>
<tr><td>Cash to three months</td><td>-10.50</td><td>-9.75</td><td>+0.25</td><td>$/mt</td></tr>
<tr><td>3M-15M</td><td>21.00</td><td>24.00</td><td>-1.50</td><td>$/mt</td></tr></table>`,
    figures: [
      { text: '-9.75', headings: ['Offer'], names: ['Cash to three months'] },
      { text: '21.00', headings: ['Bid'], names: ['3M-15M'] },
      { text: '-1.50', headings: ['Change'], names: ['3M-15M'] },
    ],
  },
  {
    title: 'places over two columns each, with ranges',
    html: `<table><thead><tr><th rowspan="2">Product</th><th colspan="2">FOB ARA</th><th colspan="2">CIF NWE</th><th colspan="2">FOB Med</th></tr>
<tr><th>Low-high</th><th>Change</th><th>Low-high</th><th>Change</th><th>Low-high</th><th>Change</th></tr></thead>
<tbody><tr><td>Gasoil 0.1%</td><td>712.00-714.00</td><td>+2.00</td><td>722.25-724.25</td><td>+1.75</td><td>731.50-733.50</td><td>+3.25</td></tr>
<tr><td>Jet</td><td>761.00-763.00</td><td>-1.25</td><td>771.25-773.25</td><td>-0.50</td><td>780.50-782.50</td><td>-2.75</td></tr></tbody></table>`,
    figures: [
      { text: '712.00-714.00', headings: ['FOB ARA', 'Low-high'], names: ['Gasoil 0.1%'] },
      { text: '-0.50', headings: ['CIF NWE', 'Change'], names: ['Jet'] },
      { text: '+3.25', headings: ['FOB Med', 'Change'], names: ['Gasoil 0.1%'] },
    ],
  },
  {
    title: 'three rows of headings, and products by region',
    html: `<table><tr><th rowspan="3">Region</th><th rowspan="3">Product</th><th colspan="4">Spot</th><th colspan="2">Forward</th></tr>
<tr><th colspan="2">Barges</th><th colspan="2">Cargoes</th><th colspan="2">Cargoes</th></tr>
<tr><th>Price</th><th>Change</th><th>Price</th><th>Change</th><th>April</th><th>May</th></tr>
<tr><td rowspan="2">Europe</td><td>Gasoil</td><td>$712.00</td><td>+2.00</td><td>$722.00</td><td>+1.75</td><td>$718.00</td><td>$715.00</td></tr>
<tr><td>Jet</td><td>$761.00</td><td>-1.25</td><td>$771.00</td><td>-0.50</td><td>$768.00</td><td>$766.00</td></tr>
<tr><td rowspan="2">Asia</td><td>Gasoil</td><td>$702.00</td><td>+0.75</td><td>$704.00</td><td>+2.25</td><td>$701.00</td><td>$699.00</td></tr>
<tr><td>Jet</td><td>$751.00</td><td>-3.00</td><td>$753.00</td><td>-2.50</td><td>$749.00</td><td>$747.00</td></tr></table>`,
    figures: [
      { text: '$722.00', headings: ['Spot', 'Cargoes', 'Price'], names: ['Europe', 'Gasoil'] },
      { text: '-3.00', headings: ['Spot', 'Barges', 'Change'], names: ['Asia', 'Jet'] },
      { text: '$699.00', headings: ['Forward', 'Cargoes', 'May'], names: ['Asia', 'Gasoil'] },
    ],
  },
  {
    title: 'years in the second column',
    html: `<table><tr><th>Grade</th><th>Year</th><th>Q1</th><th>Q2</th><th>Q3</th><th>Q4</th></tr>
<tr><td rowspan="2">Dated Brent</td><td>2024</td><td>83.12</td><td>84.97</td><td>80.24</td><td>74.68</td></tr>
<tr><td>2023</td><td>81.27</td><td>78.35</td><td>86.75</td><td>84.05</td></tr></table>`,
    figures: [
      { text: '84.97', headings: ['Q2'], names: ['Dated Brent', '2024'] },
      { text: '84.05', headings: ['Q4'], names: ['Dated Brent', '2023'] },
    ],
  },
  {
    title: 'a title, sections and a note across the table',
    html: `<table><tr><th colspan="6">European products ($/mt)</th></tr>
<tr><th>Product</th><th>Barges</th><th>Cargoes</th><th>Change</th><th>Month ago</th><th>Year ago</th></tr>
<tr><td colspan="6"><b>Northwest Europe</b></td></tr>
<tr><td>Gasoil</td><td>712.00</td><td>722.00<sup>1</sup></td><td>+2.00</td><td>698.50</td><td>745.25</td></tr>
<tr><td colspan="6"><b>Mediterranean</b></td></tr>
<tr><td>Gasoil</td><td>n/a</td><td>731.50</td><td>+3.25</td><td>704.00</td><td>751.75</td></tr>
<tr><td colspan="6"><sup>1</sup> For delivery 10-25 days ahead, assessed at 4:30 pm London time.</td></tr></table>`,
    figures: [
      { text: '698.50', headings: ['Month ago'], names: ['Northwest Europe', 'Gasoil'] },
      { text: '751.75', headings: ['Year ago'], names: ['Mediterranean', 'Gasoil'] },
    ],
  },
  {
    title: 'units in a row of their own, from a word processor',
    html: `<table class=MsoNormalTable border=1 width=601 style='width:450.8pt;border-collapse:collapse'>
<tr><td width=125 style="width:93.5pt"><p class=MsoNormal><b>Day</b></p></td><td><p align=right><b>Gasoil</b></p></td><td><p align=right><b>Crude</b></p></td><td><p align=right><b>Gas</b></p></td><td><p align=right><b>Carbon</b></p></td></tr>
<tr><td><p>&nbsp;</p></td><td><p align=right>$/mt</p></td><td><p align=right>$/b</p></td><td><p align=right>€/MWh</p></td><td><p align=right>€/mt</p></td></tr>
<tr><td><p class=MsoNormal>5 March</p></td><td><p align=right>842.50</p></td><td><p align=right>81.20</p></td><td><p align=right>26.90</p></td><td><p align=right>58.15</p></td></tr>
<tr><td><p class=MsoNormal>4 March</p></td><td><p align=right>838.25</p></td><td><p align=right>82.05</p></td><td><p align=right>27.35</p></td><td><p align=right>57.60</p></td></tr></table>`,
    figures: [
      { text: '81.20', headings: ['Crude', '$/b'], names: ['5 March'] },
      { text: '57.60', headings: ['Carbon', '€/mt'], names: ['4 March'] },
    ],
    heard:
      'Day. Gasoil $/mt, Crude $/b, Gas €/MWh, Carbon €/mt. ' +
      '5 March: Gasoil 842.50, Crude 81.20, Gas 26.90, Carbon 58.15. ' +
      '4 March: Gasoil 838.25, Crude 82.05, Gas 27.35, Carbon 57.60',
  },
  {
    title: 'two tables side by side in one',
    html: `<table><tr><th>Crude</th><th>Price</th><th>Change</th><th></th><th>Product</th><th>Price</th><th>Change</th></tr>
<tr><td>Dated Brent</td><td>81.20</td><td>-0.85</td><td></td><td>Gasoil</td><td>712.00</td><td>+2.00</td></tr>
<tr><td>Dubai</td><td>80.45</td><td>-0.60</td><td></td><td>Jet</td><td>761.25</td><td>-1.25</td></tr></table>`,
    figures: [
      { text: '-0.60', headings: ['Change'], names: ['Dubai'] },
      { text: '712.00', headings: ['Price'], names: ['Gasoil'] },
      { text: '-1.25', headings: ['Change'], names: ['Jet'] },
    ],
  },
  {
    title: 'tables arranged by another one',
    html: `<table width="100%"><tr><td width="50%" valign="top"><p><b>Crude</b></p><table><tr><th>Grade</th><th>Price</th><th>Change</th></tr>
<tr><td>Dated Brent</td><td>81.20</td><td>-0.85</td></tr><tr><td>Dubai</td><td>80.45</td><td>-0.60</td></tr></table></td>
<td width="50%" valign="top"><p><b>Products</b></p><table><tr><th>Grade</th><th>Price</th><th>Change</th></tr>
<tr><td>Gasoil</td><td>712.00</td><td>+2.00</td></tr><tr><td>Jet</td><td>761.25</td><td>-1.25</td></tr></table></td></tr></table>`,
    figures: [
      { text: '-0.60', headings: ['Change'], names: ['Dubai'] },
      { text: '761.25', headings: ['Price'], names: ['Jet'] },
    ],
  },
  {
    title: 'one price for several months',
    html: `<table><tr><th>Product</th><th>January</th><th>February</th><th>March</th><th>April</th><th>May</th></tr>
<tr><td>Gasoil</td><td colspan="2">712.00</td><td>715.00</td><td colspan="2">718.00</td></tr>
<tr><td>Jet</td><td>761.00</td><td>763.50</td><td>766.25</td><td>768.00</td><td>770.75</td></tr></table>`,
    figures: [
      { text: '715.00', headings: ['March'], names: ['Gasoil'] },
      { text: '766.25', headings: ['March'], names: ['Jet'] },
      { text: '770.75', headings: ['May'], names: ['Jet'] },
    ],
  },
  {
    title: 'codes before the names',
    html: `<table><tr><th>Code</th><th>Assessment</th><th>Low</th><th>High</th><th>Mid</th><th>Change</th></tr>
<tr><td>PCA201</td><td>Gasoil CIF NWE cargo</td><td>721.25</td><td>722.75</td><td>722.00</td><td>+1.75</td></tr>
<tr><td>PCA202</td><td>Jet CIF NWE cargo</td><td>770.25</td><td>771.75</td><td>771.00</td><td>-0.50</td></tr></table>`,
    figures: [
      { text: '722.75', headings: ['High'], names: ['Gasoil CIF NWE cargo'] },
      { text: '-0.50', headings: ['Change'], names: ['Jet CIF NWE cargo'] },
    ],
  },
  {
    title: 'a spreadsheet with an empty first column and a merged blank corner',
    html: `<table><tr><td colspan="2"></td><td><b>Bid</b></td><td><b>Offer</b></td><td><b>Change</b></td><td><b>Month ago</b></td></tr>
<tr><td></td><td>Gasoil</td><td>710.00</td><td>712.00</td><td>+2.00</td><td>698.50</td></tr>
<tr><td></td><td>Jet</td><td>760.00</td><td>761.25</td><td>-1.25</td><td>745.00</td></tr></table>`,
    figures: [
      { text: '712.00', headings: ['Offer'], names: ['Gasoil'] },
      { text: '745.00', headings: ['Month ago'], names: ['Jet'] },
    ],
  },
  {
    title: 'a filing with signs in cells of their own',
    html: `<table><tr><td></td><td>&nbsp;</td><td colspan="3"><b>Third quarter</b></td><td>&nbsp;</td><td colspan="3"><b>A year ago</b></td></tr>
<tr><td>Revenue</td><td>&nbsp;</td><td>$</td><td>12,504</td><td></td><td>&nbsp;</td><td>$</td><td>11,983</td><td></td></tr>
<tr><td>Net income (loss) from refining</td><td>&nbsp;</td><td></td><td>(312</td><td>)</td><td>&nbsp;</td><td></td><td>144</td><td></td></tr></table>`,
    figures: [
      { text: '12,504', headings: ['Third quarter'], names: ['Revenue'] },
      { text: '11,983', headings: ['A year ago'], names: ['Revenue'] },
      {
        text: '(312',
        headings: ['Third quarter'],
        names: ['Net income (loss) from refining'],
      },
    ],
    heard:
      'Revenue: Third quarter $12,504, A year ago $11,983. ' +
      'Net income (loss) from refining: Third quarter (312), A year ago 144',
  },
  {
    title: 'long names that shall not wrap, from a word processor in 12 points',
    html: `<table class=MsoNormalTable border=0 style='border-collapse:collapse'>
<tr><td nowrap><p><b><span style='font-size:12.0pt'>Assessment</span></b></p></td><td nowrap><p><b><span style='font-size:12.0pt'>Unit</span></b></p></td><td nowrap><p align=right><b><span style='font-size:12.0pt'>Close</span></b></p></td><td nowrap><p align=right><b><span style='font-size:12.0pt'>Change</span></b></p></td></tr>
<tr><td nowrap><p><span style='font-size:12.0pt'>GASOLINE 92 RON FOB M1</span></p></td><td nowrap><p><span style='font-size:12.0pt'>$/b</span></p></td><td nowrap><p align=right><span style='font-size:12.0pt'>94.50</span></p></td><td nowrap><p align=right><span style='font-size:12.0pt'>-0.25</span></p></td></tr>
<tr><td nowrap><p><span style='font-size:12.0pt'>NAPHTHA CFR JAPAN M1</span></p></td><td nowrap><p><span style='font-size:12.0pt'>$/mt</span></p></td><td nowrap><p align=right><span style='font-size:12.0pt'>436.00</span></p></td><td nowrap><p align=right><span style='font-size:12.0pt'>+2.50</span></p></td></tr></table>`,
    figures: [
      { text: '436.00', headings: ['Close'], names: ['NAPHTHA CFR JAPAN M1'] },
      { text: '-0.25', headings: ['Change'], names: ['GASOLINE 92 RON FOB M1'] },
    ],
  },
  {
    title: 'a place at the right edge',
    html: `<table align="right"><tr><th>Spread</th><th>Bid</th><th>Offer</th><th>Change</th><th>Unit</th></tr>
<tr><td>Cash to three months</td><td>-10.50</td><td>-9.75</td><td>+0.25</td><td>$/mt</td></tr></table>`,
    figures: [
      { text: '-10.50', headings: ['Bid'], names: ['Cash to three months'] },
      { text: '+0.25', headings: ['Change'], names: ['Cash to three months'] },
    ],
  },
  {
    title: 'a long last heading beside two columns of names',
    html: `<table><tr><th>Region</th><th>Product and grade</th><th>Output</th><th>Price</th><th>Change from the same month a year ago</th></tr>
<tr><td>Europe</td><td>Gasoil 0.1%, barges</td><td>1,204.50</td><td>712.00</td><td>15.31%</td></tr>
<tr><td>Asia</td><td>Jet, cargoes</td><td>840.25</td><td>761.25</td><td>12.06%</td></tr></table>`,
    figures: [
      { text: '1,204.50', headings: ['Output'], names: ['Europe', 'Gasoil 0.1%, barges'] },
      {
        text: '12.06%',
        headings: ['Change from the same month a year ago'],
        names: ['Asia', 'Jet, cargoes'],
      },
    ],
  },
  {
    title: 'facts without headings',
    html: '<table><tr><td>Demand</td><td>weak</td></tr><tr><td>Supply</td><td>ample</td></tr></table>',
    figures: [{ text: 'ample', headings: [], names: ['Supply'] }],
    heard: 'Demand, weak. Supply, ample',
  },
  {
    title: 'a picture beside its text',
    html: `<table><tr><td><img alt="" src="data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7"></td>
<td>Port Haven is back</td></tr></table>`,
    figures: [{ text: 'Port Haven is back', headings: [], names: [] }],
    heard: 'Port Haven is back',
  },
];
