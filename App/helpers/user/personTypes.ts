import {Constants} from 'App/config/Constants';

const {legalEntity, business} = Constants.personTypes;

/** Whether a buyer of this type is a company or a sole trader. */
export const isCompanyType = (personType?: number) =>
  personType === legalEntity.id || personType === business.id;
