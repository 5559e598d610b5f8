/*
 * Creates the companies that a user can buy for, and the same companies as options of a selection
 * sheet.
 */
import type {ManagedCounterparty} from 'App/api/records/user';

const company = (
  id: number,
  name: string,
  inn: string,
  {hasReport = false} = {},
): ManagedCounterparty => ({
  id,
  name,
  inn,
  canDelete: true,
  reconciliationActAvailable: hasReport,
  refundAvailable: true,
});

/**
 * The first two have the same name and INN and differ only in `id`, so a selection has to be
 * compared by `id`.
 */
export const counterparties = [
  company(1001832779, 'ООО «Ромашка»', '6600000001', {hasReport: true}),
  company(1001832780, 'ООО «Ромашка»', '6600000001', {hasReport: true}),
  company(1001833308, 'АО «Северный лён»', '7700000045'),
  company(1001833313, 'ООО «Мастерская у реки»', '5500000033'),
];

/** Options of the sheet where users select the counterparty to buy for. */
export const choices = counterparties.map(({id, name, inn}) => ({
  id,
  name,
  description: inn,
  type: 'legalEntity' as const,
}));
