import type { Story } from '../markets/market';

export type Version = {
  headline: string;
  /** The first one opens the article. */
  paragraphs: string[];
};

/** An article that the newsroom has translated; the tags and the desk are those of the original. */
export type TranslatedStory = Pick<Story, 'commodities' | 'geographies' | 'topic'> & {
  contentType: string;
  sector: string;
  /** Age in hours. */
  age: number;
  /** The original first. */
  versions: Partial<Record<Language, Version>>;
};

export type Language = 'English' | 'Spanish' | 'Portuguese' | 'Chinese' | 'Japanese';

export const translatedStories: TranslatedStory[] = [
  {
    contentType: 'Top News',
    sector: 'LNG',
    age: 1.2,
    commodities: ['LNG', 'Natural Gas'],
    geographies: ['Argentina'],
    topic: 'Projects',
    versions: {
      English: {
        headline: 'Argentina loads first LNG cargo from floating plant off Rio Negro',
        paragraphs: [
          'Argentina has loaded the first cargo of a new export era: a carrier left the floating liquefaction plant in the San Matias Gulf on its way to Spain, port authorities said.',
          'The plant can make 2.45 million mt of LNG a year from Vaca Muerta gas. A second, larger vessel is due to join it within two years.',
          'For the first twelve months the plant will run in summer only. In winter the gas is needed at home, where demand for heating doubles.',
          'Buyers in Europe value the route because it crosses neither a canal nor a strait. The voyage to Cartagena takes about eighteen days.',
        ],
      },
      Spanish: {
        headline: 'Argentina carga el primer buque de GNL de la planta flotante frente a Río Negro',
        paragraphs: [
          'Argentina inauguró una nueva etapa exportadora: un metanero zarpó de la planta flotante de licuefacción del golfo San Matías con destino a España, informaron las autoridades portuarias.',
          'La planta puede producir 2,45 millones de toneladas de GNL al año con gas de Vaca Muerta. Una segunda unidad, de mayor tamaño, se sumará en un plazo de dos años.',
          'Durante los primeros doce meses la planta operará solo en verano. En invierno el gas se necesita en el mercado interno, donde la demanda de calefacción se duplica.',
          'Los compradores europeos valoran la ruta porque no pasa por ningún canal ni estrecho. El viaje a Cartagena dura unos dieciocho días.',
        ],
      },
      Portuguese: {
        headline: 'Argentina embarca a primeira carga de GNL da planta flutuante em Río Negro',
        paragraphs: [
          'A Argentina abriu uma nova fase de exportação: um navio metaneiro deixou a planta flutuante de liquefação no golfo San Matías rumo à Espanha, informaram as autoridades portuárias.',
          'A unidade pode produzir 2,45 milhões de toneladas de GNL por ano com gás de Vaca Muerta. Uma segunda embarcação, maior, deve chegar em até dois anos.',
          'Nos primeiros doze meses a planta vai operar somente no verão. No inverno o gás é necessário no mercado interno, onde a demanda por aquecimento dobra.',
          'Os compradores europeus gostam da rota porque ela não cruza canais nem estreitos. A viagem até Cartagena leva cerca de dezoito dias.',
        ],
      },
    },
  },
  {
    contentType: 'Top News',
    sector: 'Crude Oil',
    age: 20,
    commodities: ['Crude Oil'],
    geographies: ['Brazil', 'Guyana'],
    topic: 'Supply',
    versions: {
      English: {
        headline: 'Latin America adds 700,000 b/d in a year, nearly all of it from two countries',
        paragraphs: [
          'Brazil and Guyana together account for almost all of the oil that Latin America has added over the past year, while output elsewhere in the region stood still or fell.',
          'Two new production vessels in Brazil and one in Guyana reached their plateau earlier than planned. Both countries sell mainly to Europe and China.',
          'Colombia, by contrast, drilled fewer wells than at any time in a decade, and the mature fields of Mexico keep shrinking.',
        ],
      },
      Spanish: {
        headline: 'América Latina suma 700.000 b/d en un año, casi todos de dos países',
        paragraphs: [
          'Brasil y Guyana explican casi todo el petróleo que América Latina sumó en el último año, mientras que la producción del resto de la región se estancó o cayó.',
          'Dos nuevos buques de producción en Brasil y uno en Guyana alcanzaron su meseta antes de lo previsto. Ambos países venden sobre todo a Europa y China.',
          'Colombia, en cambio, perforó menos pozos que en cualquier momento de la última década, y los campos maduros de México siguen en declive.',
        ],
      },
      Portuguese: {
        headline: 'América Latina soma 700 mil b/d em um ano, quase tudo de dois países',
        paragraphs: [
          'Brasil e Guiana respondem por quase todo o petróleo que a América Latina acrescentou no último ano, enquanto a produção no resto da região ficou parada ou caiu.',
          'Duas novas plataformas no Brasil e uma na Guiana chegaram ao platô antes do previsto. Os dois países vendem principalmente para a Europa e a China.',
          'A Colômbia, ao contrário, perfurou menos poços do que em qualquer momento da última década, e os campos maduros do México continuam encolhendo.',
        ],
      },
    },
  },
  {
    contentType: 'News',
    sector: 'Metals',
    age: 5,
    commodities: ['Copper'],
    geographies: ['Chile', 'China'],
    topic: 'Supply',
    versions: {
      English: {
        headline: 'Chilean copper output slips again as ore grades fall',
        paragraphs: [
          'Chile produced 3.1% less copper in the latest month than a year earlier, the fourth drop in a row, as the large mines of the north dig through poorer ore.',
          'Water shortages at two concentrators and a six-day road blockade added to the loss, government data showed.',
          'Smelters in China said they would feel the gap in the first quarter, when most yearly contracts start.',
        ],
      },
      Spanish: {
        headline: 'La producción chilena de cobre vuelve a caer por menores leyes de mineral',
        paragraphs: [
          'Chile produjo un 3,1% menos de cobre en el último mes que un año antes, la cuarta caída consecutiva, porque las grandes minas del norte extraen mineral más pobre.',
          'La falta de agua en dos concentradoras y un bloqueo de ruta de seis días agravaron la pérdida, según datos oficiales.',
          'Las fundiciones chinas dijeron que notarán la falta en el primer trimestre, cuando empieza la mayoría de los contratos anuales.',
        ],
      },
      Chinese: {
        headline: '矿石品位下降，智利铜产量再度下滑',
        paragraphs: [
          '由于北部大型矿山开采的矿石品位走低，智利最新一个月的铜产量同比下降3.1%，为连续第四个月减少。',
          '政府数据显示，两座选矿厂缺水以及持续六天的道路封锁加剧了减产。',
          '中国冶炼厂表示，一季度将感受到缺口，因为多数年度合同从那时开始执行。',
        ],
      },
    },
  },
  {
    contentType: 'News',
    sector: 'Agriculture',
    age: 30,
    commodities: ['Soybeans'],
    geographies: ['Brazil'],
    topic: 'Logistics',
    versions: {
      English: {
        headline: 'Record soybean crop meets one road: trucks queue 40 km from Santos',
        paragraphs: [
          'Trucks carrying soybeans stood in a line of 40 km before the port of Santos as the harvest, the harbour and the holiday traffic met on the same road.',
          'Freight from Mato Grosso to the coast has risen by a quarter in three weeks. Some exporters now send cargoes through the northern ports instead.',
          'The port authority has extended the hours of two terminals and asks drivers to book their slots.',
        ],
      },
      Portuguese: {
        headline: 'Safra recorde de soja encontra uma só estrada: fila de 40 km até Santos',
        paragraphs: [
          'Caminhões carregados de soja formaram uma fila de 40 km antes do porto de Santos quando a colheita, o porto e o trânsito do feriado se encontraram na mesma estrada.',
          'O frete de Mato Grosso até o litoral subiu um quarto em três semanas. Alguns exportadores já preferem os portos do Arco Norte.',
          'A autoridade portuária ampliou o horário de dois terminais e pede que os motoristas agendem a chegada.',
        ],
      },
    },
  },
  {
    contentType: 'Spotlight',
    sector: 'European Power',
    age: 52,
    commodities: ['Electricity'],
    geographies: ['Spain'],
    topic: 'Policy',
    versions: {
      English: {
        headline: 'After the blackout: how Spain teaches solar farms to hold the voltage',
        paragraphs: [
          'A year ago solar farms in Spain were told to produce and to keep out of the way. Now they are paid to steady the grid, and it works better than many engineers expected.',
          'More than 200 plants have passed the test for voltage control. They react within seconds and earn a small fee for every hour of readiness.',
          'The gas plants that did this job before run less at noon. That saves fuel, but it also removes a source of income that kept some of them open.',
        ],
      },
      Spanish: {
        headline: 'Después del apagón: España enseña a sus plantas solares a sostener la tensión',
        paragraphs: [
          'Hace un año, a las plantas solares españolas se les pedía producir y no estorbar. Ahora cobran por estabilizar la red, y funciona mejor de lo que muchos ingenieros esperaban.',
          'Más de 200 instalaciones han superado la prueba de control de tensión. Reaccionan en segundos y reciben una pequeña remuneración por cada hora de disponibilidad.',
          'Las centrales de gas que antes hacían ese trabajo funcionan menos al mediodía. Se ahorra combustible, pero también desaparece un ingreso que mantenía abiertas a algunas.',
        ],
      },
    },
  },
  {
    contentType: 'News',
    sector: 'Steel',
    age: 9,
    commodities: ['Steel'],
    geographies: ['China', 'Japan'],
    topic: 'Trade Policy',
    versions: {
      English: {
        headline: 'Chinese steel exports pass 10 million mt for third month',
        paragraphs: [
          'China shipped more than 10 million mt of steel abroad for a third month in a row, customs data showed, although more countries have raised duties against it.',
          'Semi-finished billet made up a growing part of the total, since few of the new duties cover it.',
          'Japanese mills asked their government to speed up an inquiry into hot-rolled coil.',
        ],
      },
      Chinese: {
        headline: '中国钢材出口连续第三个月突破1000万吨',
        paragraphs: [
          '海关数据显示，尽管越来越多国家提高关税，中国钢材出口量仍连续第三个月超过1000万吨。',
          '钢坯在出口中的占比上升，因为新增关税大多不涵盖半成品。',
          '日本钢厂要求政府加快对热轧卷板的调查。',
        ],
      },
      Japanese: {
        headline: '中国の鋼材輸出、3カ月連続で1000万トン超',
        paragraphs: [
          '通関統計によると、各国が関税を引き上げるなかでも、中国の鋼材輸出は3カ月連続で1000万トンを超えた。',
          '新たな関税の対象になりにくい半製品のビレットが占める割合が増えている。',
          '日本の鉄鋼メーカーは、熱延コイルに関する調査を急ぐよう政府に求めた。',
        ],
      },
    },
  },
];
