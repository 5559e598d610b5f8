/*
 * Shows the city row with a city, with an empty name and while pending, each also exported under a
 * dark name.
 */
import {CityRow} from 'App/screens/order/steps/delivery/CityRow';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'cityRow', args: storyStyles.marginLeft} satisfies StoryFile;

const onPress = action('onPress');

export const Regular = () => <CityRow cityName="Екатеринбург" onPress={onPress} />;
export const RegularDark = Regular;
export const WithoutCityName = () => <CityRow cityName="" onPress={onPress} />;
export const WithoutCityNameDark = WithoutCityName;
/**
 * Leaves cityName out altogether, which is a different input from the empty string in
 * WithoutCityName.
 */
export const Awaited = () => <CityRow isPending onPress={onPress} />;
export const AwaitedDark = Awaited;
