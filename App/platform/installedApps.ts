import {Linking} from 'react-native';

/** Whether any of these links, such as "sberpay://", would open an app. */
export const hasAppFor = async (links: readonly string[]): Promise<boolean> => {
  const answers = await Promise.all(links.map(link => Linking.canOpenURL(link).catch(() => false)));
  return answers.includes(true);
};
