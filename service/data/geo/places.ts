import type { Point } from './geometry';

/**
 * What stands at a place: Refining, Export or Import of LNG, Oil or Gas fields, fields at Sea,
 * Nuclear plants, Chemicals, Power of other kinds.
 */
export type Trade = 'R' | 'E' | 'I' | 'O' | 'G' | 'S' | 'N' | 'C' | 'P';

/** `at` is in degrees, the longitude first. */
export type Place = { name: string; country: string; continent: string; at: Point; trades: string };

/** Each line is a country with its places: name, longitude, latitude and trades. */
const gazetteer = {
  'North America': `
United States of America: Houston -95.2 29.7 RCP, Port Arthur -93.9 29.9 REC, Corpus Christi -97.4 27.8 REP, Baton Rouge -91.2 30.5 RCN, Cushing -96.8 36 RP, Midland -102.1 32 OGP, Eagle Ford -98.5 28.8 OG, Haynesville -93.8 32.2 GP, Green Canyon -90.5 27.5 S, Chicago -87.9 41.5 RNP, Philadelphia -75.3 39.9 RNP, Pittsburgh -80.2 40.3 GCP, Williston -103.3 48 OG, Denver -104.9 40.1 OP, Los Angeles -118.2 33.9 RP, Puget Sound -122.4 48.4 RP, Savannah -81.1 32.1 EN, Boston -71.1 42.4 IP, Prudhoe Bay -148.7 70.1 OG
Canada: Edmonton -113.4 53.5 RCP, Fort McMurray -111.4 56.9 O, Montney -120.8 56.2 G, Kitimat -128.7 54.1 E, Sarnia -82.3 42.9 RCN, Saint John -66 45.3 RI, Grand Banks -48.8 46.7 S
Mexico: Tula -99.3 20.1 RP, Campeche Sound -92.2 19.6 S, Altamira -97.9 22.5 IRC
Trinidad and Tobago: Point Fortin -61.6 10.2 EC`,
  'South America': `
Venezuela: Paraguana -70.1 11.8 R, Orinoco -64 8.7 O
Colombia: Cartagena -75.5 10.3 RI, Llanos -72.5 4.6 O
Guyana: Stabroek -57 8 S
Brazil: Santos Basin -43 -25.2 S, Rio de Janeiro -43.3 -22.7 RINP, Paulinia -47.1 -22.7 RCP, Salvador -38.5 -12.7 RCP
Argentina: Vaca Muerta -68.8 -38.3 OG, Buenos Aires -58.4 -34.7 RIP
Chile: Quintero -71.4 -32.8 RIP
Peru: Melchorita -76.2 -13.2 EP`,
  Europe: `
Netherlands: Rotterdam 4.3 51.9 RICP, Groningen 6.8 53.2 GP
Belgium: Antwerp 4.3 51.3 RCN
United Kingdom: Humber -0.3 53.6 RCP, Milford Haven -5 51.8 RI, Forties 1 57.7 S
Norway: Mongstad 5.2 60.8 RP, Troll 3 60.7 S, Hammerfest 23.7 70.6 E
Germany: Rhineland 6.9 50.9 RCP, Wilhelmshaven 8 53.6 IP, Leuna 12 51.3 RCP
France: Le Havre 0.4 49.5 RIN, Fos 4.9 43.5 RICN
Spain: Barcelona 2.1 41.4 IRN, Huelva -6.9 37.3 RIP
Italy: Augusta 15.1 37.2 RC, Po Valley 9 45.1 RGP
Poland: Plock 19.7 52.6 RCP
Greece: Corinth 23 38 RI
Russia: Primorsk 28.8 60.4 RN, Samara 50.2 53.2 ROC, Surgut 73.4 61.3 OGP, Yamal 71.9 71.2 EG, Sakhalin 142.9 46.7 ES`,
  Africa: `
Algeria: Arzew -0.3 35.8 REC, Hassi Messaoud 6.1 31.7 OG
Libya: Sirte Basin 19.8 28.9 O
Egypt: Alexandria 29.9 31.1 REP
Nigeria: Bonny 7.2 4.6 EOG, Lekki 4 6.5 RCP
Angola: Lower Congo 11.3 -6.8 S
Mozambique: Rovuma 40.4 -10.8 EG
South Africa: Durban 30.9 -29.9 RP`,
  Asia: `
Saudi Arabia: Jubail 49.6 27 RCP, Ghawar 49.3 25.4 OG, Yanbu 38.2 24 RCP
Qatar: Ras Laffan 51.5 25.8 ERC, North Field 52 26.5 S
United Arab Emirates: Ruwais 52.7 24.1 RCNO, Fujairah 56.3 25.2 R
Kuwait: Al Ahmadi 48 29 ROI
Iraq: Basra 47.4 30.4 ORP
Iran: Assaluyeh 52.7 27.5 GC
Oman: Sur 59.4 22.6 EP
Turkey: Izmit 29.8 40.8 RIP
Azerbaijan: Baku 49.6 40.3 RO
Kazakhstan: Tengiz 53.5 46.1 OG
Turkmenistan: Galkynysh 62.3 37.3 G
India: Jamnagar 69.9 22.3 RCP, Dahej 72.7 21.7 ICN, Mumbai High 71.4 19.4 S, Paradip 86.6 20.3 RP
Singapore: Jurong 103.7 1.3 RIC
Malaysia: Bintulu 113.1 3.2 ES
Thailand: Map Ta Phut 101.1 12.7 RICP
Indonesia: Cilacap 109 -7.6 RP, Bontang 117.4 0.1 EG
China: Ningbo 121.7 29.9 RICN, Qingdao 120 36.1 RICP, Daya Bay 114.5 22.8 RICN, Daqing 125 46.6 ORP, Ordos 109 38.5 GP, Tarim 83 41 OG
South Korea: Ulsan 129.3 35.5 RCN, Incheon 126.7 37.4 IP
Japan: Chiba 140.1 35.5 RICP, Osaka 135.5 34.6 RIN
Taiwan: Mailiao 120.3 23.8 RIC`,
  Oceania: `
Australia: Karratha 116.8 -20.7 ES, Gladstone 151.2 -23.9 EP, Surat 149.8 -26.8 G, Geelong 144.4 -38.1 RP, Darwin 130.9 -12.5 E`,
};

export const places: Place[] = Object.entries(gazetteer).flatMap(([continent, lines]) =>
  lines
    .trim()
    .split('\n')
    .flatMap((line) => {
      const [country = '', entries = ''] = line.split(': ');
      return entries.split(', ').map((entry): Place => {
        const [trades = '', latitude, longitude, ...name] = entry.split(' ').reverse();
        const at = [Number(longitude), Number(latitude)] as const;
        return { name: name.reverse().join(' '), country, continent, at, trades };
      });
    }),
);

/** The places that each pipeline connects, in order. */
export const routes = {
  crude: [
    'Fort McMurray, Edmonton, Williston, Cushing, Port Arthur',
    'Edmonton, Puget Sound',
    'Williston, Chicago, Sarnia',
    'Midland, Cushing, Chicago',
    'Midland, Eagle Ford, Corpus Christi',
    'Midland, Houston',
    'Denver, Cushing',
    'Llanos, Cartagena',
    'Vaca Muerta, Buenos Aires',
    'Surgut, Samara, Plock, Leuna',
    'Surgut, Primorsk',
    'Rotterdam, Rhineland',
    'Hassi Messaoud, Arzew',
    'Jubail, Ghawar, Yanbu',
    'Ruwais, Fujairah',
    'Baku, Izmit',
    'Tengiz, Samara',
    'Tengiz, Tarim',
  ],
  products: [
    'Houston, Baton Rouge, Savannah, Philadelphia, Boston',
    'Houston, Cushing, Chicago',
    'Los Angeles, Midland',
    'Altamira, Tula',
    'Paulinia, Rio de Janeiro',
    'Le Havre, Antwerp, Rotterdam',
    'Fos, Rhineland',
    'Milford Haven, Humber',
    'Jamnagar, Dahej, Paradip',
    'Daya Bay, Ningbo',
    'Ulsan, Incheon',
  ],
  gas: [
    'Montney, Kitimat',
    'Montney, Edmonton, Chicago',
    'Denver, Chicago, Pittsburgh, Boston',
    'Haynesville, Port Arthur',
    'Midland, Corpus Christi, Altamira',
    'Pittsburgh, Savannah',
    'Troll, Wilhelmshaven',
    'Troll, Forties, Humber',
    'Groningen, Rhineland, Po Valley',
    'Yamal, Surgut, Samara',
    'Hassi Messaoud, Augusta, Po Valley',
    'Bonny, Lekki',
    'North Field, Ras Laffan, Ruwais, Sur',
    'Galkynysh, Tarim, Ordos, Ningbo',
    'Surat, Gladstone',
  ],
};
