import {reducer as block} from './block';
import {reducer as blockPages} from './blockPages';
import {reducer as claim} from './claim';
import {reducer as counterparties} from './counterparties';
import {reducer as currencies} from './currencies';
import {reducer as daData} from './daData';
import {reducer as discounts} from './discounts';
import {reducer as notifications} from './notifications';
import {reducer as order} from './order';
import {reducer as personalData} from './personalData';
import {reducer as trademarks} from './trademarks';
import {reducer as uploads} from './uploads';

/** What nothing of the first screen shows: the store gets it with the first part of the app that loads later. */
export const laterSlices = {
  block,
  blockPages,
  claim,
  counterparties,
  currencies,
  daData,
  discounts,
  notifications,
  order,
  personalData,
  trademarks,
  uploads,
};
