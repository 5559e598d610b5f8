/*
 * Shows four profile modals. The consultant and manager modals receive their data as props, while
 * the colour scheme and currency modals get none, so the decorator puts a chosen scheme and a
 * currency list into the store for the whole file.
 */
import {ColorSchemeModal} from 'App/components/profile/ColorSchemeModal';
import {ConsultantModal} from 'App/components/profile/ConsultantModal';
import {CurrencyModal} from 'App/components/profile/CurrencyModal';
import {ManagerModal} from 'App/components/profile/ManagerModal';
import {currencyResponses} from 'App/fixtures/responses/currencies';
import {withStore} from '../helpers/MockStore';
import {getProfileSamples, supportRows} from '../helpers/profileSamples';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'ProfileSheets',
  decorators: withStore({
    settings: {customColorScheme: 'dark'},
    currencies: {data: currencyResponses.getCurrencyList.items},
  }),
} satisfies StoryFile;

/**
 * Joins the data of the support rows into one flat list; a row without data adds nothing.
 */
const messengers = supportRows.flatMap(({data}) => data ?? []);
/**
 * Reads the second Person sample, and falls back to an empty object if any step of the path is
 * missing.
 */
const manager = getProfileSamples('Person')[1]?.props?.data ?? {};

export const Consultant = () => <ConsultantModal messengers={messengers} />;
export const ConsultantDark = Consultant;
export const ColorScheme = () => <ColorSchemeModal />;
export const ColorSchemeDark = ColorScheme;
export const Manager = () => <ManagerModal manager={manager} />;
export const ManagerDark = Manager;
export const Currency = () => <CurrencyModal />;
export const CurrencyDark = Currency;
