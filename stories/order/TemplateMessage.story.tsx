/*
 * Shows a shipment message with a banner template, once with the type from the fixture and once
 * with an empty type.
 */
import type {ShipmentMessage} from 'App/api/records/delivery';
import {TO_ENTRANCE} from 'App/fixtures/shop/extraServices';
import {TemplateMessage} from 'App/screens/order/steps/delivery/TemplateMessage';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'TemplateMessage', args: storyStyles.alignItemsCenter} satisfies StoryFile;

/**
 * templates follows the spread, so it replaces the fixture's value as a whole. If there were no
 * first message, the spread would add nothing.
 */
const message: ShipmentMessage = {
  ...TO_ENTRANCE.messages?.[0],
  templates: {bannerText: 'Самостоятельная выгрузка и подъем на этаж. {link}'},
};

export const Regular = () => <TemplateMessage message={message} />;
export const Plain = () => <TemplateMessage message={{...message, type: ''}} />;
export const PlainDark = Plain;
