import { startOnInit } from '../charting/page';
import { startChart } from './chart';

startOnInit(startChart);
