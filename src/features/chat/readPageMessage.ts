import type { PlotPoint } from '@/features/charts/chartPageTypes';
import { getOwn } from '@/utils/getOwn';
import {
  anything,
  isRecord,
  list,
  number,
  oneOf,
  orElse,
  record,
  required,
  type Shape,
  text,
} from '@/utils/shape';

import type { ChatChartData, ChatSource, FeedbackType, VaveZEPageMessage } from './chatPageTypes';

const chartShape = record<ChatChartData>({
  mediumDescription: orElse(text, ''),
  data: list(record<PlotPoint>({ time: required(text), value: required(number) })),
});

const dataShapes: Record<string, Shape<unknown>> = {
  sourceReportDetails: record<ChatSource>({ title: orElse(text, ''), Id: required(text) }),
  vaveZEEmail: record<{ email: string }>({ email: required(text) }),
  lightChart: record<{ chartData: ChatChartData; heightContainer?: number }>({
    chartData: required(chartShape),
    heightContainer: number,
  }),
  vaveZEMethodology: record<{ methodologyLink: string }>({ methodologyLink: required(text) }),
  vaveZEFeedbackAdditional: record<{ type: FeedbackType }>({
    type: required(oneOf(['positive', 'negative'])),
  }),
  conversation: anything,
  setHeight: record<{ heightContainer: number }>({ heightContainer: required(number) }),
};

/** Some messages contain text of the chat service, so one that does not fit is ignored. */
export function readPageMessage(message: unknown): VaveZEPageMessage | undefined {
  if (!isRecord(message)) return number.read(message);
  const { type } = message;
  if (type === 'vaveZEShowFeedbackMessageSent' || type === 'tokenNeeded') return { type };
  const data = getOwn(dataShapes, String(type))?.read(message.data);
  return data === undefined ? undefined : ({ type, data } as VaveZEPageMessage);
}
