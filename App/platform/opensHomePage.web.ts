export const opensHomePage = () => window.location.pathname === '/';
