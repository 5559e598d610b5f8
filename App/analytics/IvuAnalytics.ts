import {createEventCatalogue} from './eventCatalogue';
import {IvuCollector} from './IvuCollector';
import {createScreenTracking} from './screenTracking';
import {createStoreTracking} from './storeTracking';

const collector = new IvuCollector();
const screenTracking = createScreenTracking(collector);

/** The marketplace's own analytics: what users do, on which page, and where they came from. */
export const IvuAnalytics = Object.assign(
  collector,
  screenTracking,
  createStoreTracking(collector),
  createEventCatalogue(collector, screenTracking),
);
