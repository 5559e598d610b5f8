import {reducer as block} from './block';
import {reducer as blockPages} from './blockPages';
import {reducer as claim} from './claim';
import {reducer as counterparties} from './counterparties';
import {reducer as currencies} from './currencies';
import {reducer as daData} from './daData';
import {reducer as discounts} from './discounts';
import {reducer as jp} from './jp';
import {reducer as notifications} from './notifications';
import {reducer as order} from './order';
import {reducer as personalData} from './personalData';
import {reducer as trademarks} from './trademarks';
import {reducer as uploads} from './uploads';

/**
 * Slices that the first screen doesn't need. They are loaded lazily and then added to the store.
 */
export const deferredSlices = {
  block,
  blockPages,
  claim,
  counterparties,
  currencies,
  daData,
  discounts,
  jp,
  notifications,
  order,
  personalData,
  trademarks,
  uploads,
};
