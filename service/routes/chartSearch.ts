import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { describeForwardCurve, listForwardCurves } from '../data/forwardCurves';
import { searchEntries } from '../data/search/searchEntries';
import { cutPage, type PageRequest } from '../paging';
import type { Service } from '../service';

const toFields = (descriptions: Record<string, string>) => ({
  FacetFields: Object.entries(descriptions).map(([Name, Description]) => ({
    Name,
    Description,
    IsFilterable: true,
    isHidden: false,
  })),
});

/** The requests of the chart's filters about forward curves, other than facets. */
export function registerChartSearch(server: FastifyInstance, { library }: Service) {
  const path = `${basePrefixes.Tavrin}/search/v1`;

  server.get(`${path}/search/fcFacetFields`, async () =>
    toFields({
      Commodity: 'Commodity',
      Currency: 'Currency',
      UOM: 'UOM',
      Delivery_Region: 'Delivery Region',
    }),
  );

  server.post<{ Body: PageRequest & { facets?: { key: string; values: string[] }[] } }>(
    `${path}/symbol/fcsearchresults`,
    async ({ body }) => {
      const fields = Object.fromEntries(
        (body.facets ?? []).map(({ key, values }) => [key, values]),
      );
      const page = cutPage(
        searchEntries(listForwardCurves(library.priceDesk.prices), { fields }),
        body,
      );
      return {
        metadata: { count: page.TotalRecordCount },
        results: page.Items.map(describeForwardCurve).map(({ Curve_Code, Description }) => ({
          key: Curve_Code,
          shortDescription: Description,
          mediumDescription: Description,
        })),
      };
    },
  );
}
