import {Constants} from 'App/config/Constants';

const {legalEntity, business} = Constants.personTypes;

/** Sole traders count as companies, too. */
export const isCompanyType = (personType?: number) =>
  personType === legalEntity.id || personType === business.id;
