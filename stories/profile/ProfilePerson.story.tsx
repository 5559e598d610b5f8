/*
 * Shows the profile header at two scroll offsets, and the manager's row.
 */
import {ProfileHeader, ProfilePerson} from 'App/components/profile/ProfilePerson';
import {Animated} from 'react-native';
import type {StoryFile} from '../helpers/story';

export default {title: 'ProfilePerson'} satisfies StoryFile;

const person = {title: 'Анна Соколова', subtitle: 'anna@tavimart.ru'};

export const User = () => (
  <ProfileHeader {...person} id="PersonalData" scrollY={new Animated.Value(0)} />
);
export const UserDark = User;
/**
 * Starting the animated value at 64 presents the scrolled state without a gesture.
 */
export const Folded = () => (
  <ProfileHeader {...person} id="PersonalData" scrollY={new Animated.Value(64)} />
);
/**
 * subtitle follows the spread, so it replaces the e-mail from person.
 */
export const Manager = () => <ProfilePerson {...person} id="Manager" subtitle="Ваш менеджер" />;
export const ManagerDark = Manager;
