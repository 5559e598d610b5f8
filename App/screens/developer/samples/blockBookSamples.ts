import type {BlockRecord} from 'App/api/records/block';
import {goodsOrdersSample, notInOrderSample, orderDoneSample} from './orderSamples';
import {
  passportScanSample,
  refundCounterpartiesSample,
  refundEntitySample,
  refundForeignSample,
  refundIndividualSample,
  refundMixedSample,
  refundThirdPartySample,
} from './refundSamples';

type BlockBookSample = {
  fixtureName: string;
  data: {items: BlockRecord[]};
  /** Set for a page whose only block scrolls itself. */
  withoutWrapper?: boolean;
};

/** Samples of complete server-driven pages. */
export const blockBookSamples: BlockBookSample[] = [
  {fixtureName: 'Заявка на возврат денег третье лицо', data: refundThirdPartySample},
  {fixtureName: 'Заявка на возврат денег зарубежье', data: refundForeignSample},
  {fixtureName: 'Купленные товары', data: goodsOrdersSample, withoutWrapper: true},
  {fixtureName: 'Возврат средств', data: refundCounterpartiesSample},
  {fixtureName: 'Заявка на возврат денег физ+юр лицу', data: refundMixedSample},
  {fixtureName: 'Заявка на возврат денег юр лицо', data: refundEntitySample},
  {fixtureName: 'Заявка на возврат денег физ лицо', data: refundIndividualSample},
  {fixtureName: 'Скан паспорта в возврате средст', data: passportScanSample},
  {fixtureName: 'Спасибо за заказ', data: orderDoneSample},
  {fixtureName: 'Не вошло в заказ', data: notInOrderSample},
];
