export { PlatformList as ListEngine } from './PlatformList';
