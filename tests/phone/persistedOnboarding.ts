import AsyncStorage from '@react-native-async-storage/async-storage';

/**
 * An introduction that the last run loaded but didn't show. Import this file before the app, which
 * starts when it is imported.
 */

const pages = [{title: 'Новые фильтры', buttonTitle: 'Понятно'}];
const onboarding = {
  onboardingVersions: {common: '90'},
  onboardingPages: {common: [{id: 'filters', screen: 'Category', showUserType: 'all', pages}]},
};
AsyncStorage.multiSet([
  ['reducerVersion', '32.0'],
  ['persist:primary', JSON.stringify({onboarding: JSON.stringify(onboarding)})],
]);
