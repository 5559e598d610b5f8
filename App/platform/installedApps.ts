import {Linking} from 'react-native';

/** Whether an app is installed that can open one of these links, such as "sberpay://". */
export const hasAppFor = async (links: readonly string[]): Promise<boolean> => {
  const answers = await Promise.all(links.map(link => Linking.canOpenURL(link).catch(() => false)));
  return answers.includes(true);
};
