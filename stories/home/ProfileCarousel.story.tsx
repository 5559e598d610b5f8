/*
 * Shows the profile carousel with orders, with a pickup code and with an app manifest in the
 * store. The stories take their orders from one fixture list and filter it by field, so they
 * depend on its contents, not on fixed ids.
 */
import {ProfileCarousel} from 'App/components/home/ProfileCarousel';
import {getOrderCards} from 'App/fixtures/shop/orderCards';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'ProfileCarousel'} satisfies StoryFile;

const orders = getOrderCards();
/**
 * Keeps orders with a non-empty pin code.
 */
const waiting = orders.filter(({pin_code}) => pin_code);
const appManifest = {appLink: 'https://tavimart.ru/app/', storeVersion: '900.1.0'};

export const Regular = () => <ProfileCarousel orders={orders} />;
export const RegularDark = Regular;
export const ForPayment = () => (
  <ProfileCarousel orders={orders.filter(({need_pay}) => need_pay).slice(0, 1)} />
);
export const WithPin = () => <ProfileCarousel orders={waiting.slice(0, 1)} />;
/**
 * Passes the same order as WithPin; the difference lies in the store, which holds the pickup code
 * here.
 */
export const WithCode = () => (
  <MockStore state={{pickupCode: {orders: waiting, pinCode: '0947'}}}>
    <ProfileCarousel orders={waiting.slice(0, 1)} />
  </MockStore>
);
/**
 * Without orders, the manifest is the only content given.
 */
export const Update = () => (
  <MockStore state={{stuff: {appManifest}}}>
    <ProfileCarousel orders={[]} isMainScreen />
  </MockStore>
);
export const UpdateDark = Update;
export const UpdateAndOrder = () => (
  <MockStore state={{stuff: {appManifest}}}>
    <ProfileCarousel orders={waiting.slice(0, 1)} isMainScreen />
  </MockStore>
);
